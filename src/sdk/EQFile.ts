import { App } from '../core/App';
import { Log } from '../core/Log';
import { miniGame, type RuntimeFiles } from '../engine/miniGame';
import { readText, writeText } from '../engine/storage';

const VERSION = 'lkVersion';

/** Files that the runtime keeps for the game from one start to the next. */
export class EQFile {
  private static readonly queue = new Set<string>();
  private static files: RuntimeFiles;
  /** Where the runtime's loader keeps the pack. */
  private static resRoot = '';
  private static fileRoot = '';

  static regist(): void {
    EQFile.queue.clear();
    EQFile.files = miniGame().files;
    EQFile.fileRoot = `${EQFile.files.root}/`;
    EQFile.resRoot = EQFile.getRealPath(App.RES_PATH);
  }

  // ── Paths ──────────────────────────────────────────────────────────────────

  static getRealPath(url: string): string {
    return EQFile.fileRoot + EQFile.getLocalFilePath(url);
  }
  /** An address as a path: what a disk doesn't take becomes a folder's end. */
  static getLocalFilePath(path: string): string {
    return EQFile.normailze(/[:#?]/.test(path) ? path.replace(/[^a-z0-9.]/gi, '/') : path);
  }
  static normailze(path: string): string {
    return path.split('/').filter(Boolean).join('/');
  }
  static dirname(path: string): string {
    return path.slice(0, Math.max(0, path.lastIndexOf('/')));
  }
  static existsSync(path: string): boolean {
    return EQFile.files.exists(path);
  }
  static mkdirsSync(dir: string): void {
    const steps = EQFile.normailze(dir).split('/');
    for (let depth = 1; depth <= steps.length; depth++) {
      const path = EQFile.fileRoot + steps.slice(0, depth).join('/');
      if (!EQFile.existsSync(path)) EQFile.files.makeFolder(path);
    }
  }

  // ── Files that come when they are needed ───────────────────────────────────

  static isLoad(url: string): boolean {
    return EQFile.queue.has(url);
  }
  static removeQueueByTarget(url: string): void {
    EQFile.queue.delete(url);
  }
  static async loadFile(url: string): Promise<'ok' | 'loading' | 'error'> {
    if (EQFile.existsSync(EQFile.fileRoot + url)) return 'ok';
    if (EQFile.isLoad(url)) return 'loading';
    const how = await EQFile.download(App.RES_PATH, url);
    Log.info(`${url}: ${how}`);
    return how;
  }
  /** A refused download leaves no file behind. */
  static async download(base: string, url: string): Promise<'ok' | 'error'> {
    const path = EQFile.fileRoot + url;
    EQFile.mkdirsSync(EQFile.dirname(url));
    EQFile.queue.add(url);
    try {
      if ((await EQFile.files.download(base + url, path)) < 400) return 'ok';
      if (EQFile.existsSync(path)) EQFile.files.remove(path);
    } catch {
      // Told below, as a refusal is.
    } finally {
      EQFile.removeQueueByTarget(url);
    }
    return 'error';
  }

  // ── After an update ────────────────────────────────────────────────────────

  static checkVersion(version: string): void {
    if (EQFile.renew(version)) miniGame().update();
  }
  /** Empties the cache for a new version; false when it is the same. */
  protected static renew(version: string): boolean {
    if (readText(VERSION) === version) return false;
    EQFile.regist();
    EQFile.removeFile();
    writeText(VERSION, version);
    return true;
  }
  static removeFile(): void {
    const { files } = EQFile;
    if (!EQFile.existsSync(EQFile.resRoot)) return;
    const remove = (path: string): void => {
      files.remove(path);
      const known = EQFile.getLocalFilePath(path.slice(EQFile.fileRoot.length));
      if (files.cache && known in files.cache) files.cache[known] = 0;
    };
    EQFile.walkFile(EQFile.resRoot, remove);
    EQFile.walkDir(EQFile.resRoot, remove);
  }
  static walkFile(dir: string, onFile: (path: string) => void): void {
    for (const name of EQFile.files.list(dir)) {
      const path = `${dir}/${name}`;
      if (EQFile.files.isFolder(path)) EQFile.walkFile(path, onFile);
      else onFile(path);
    }
  }
  /** The deepest first. */
  static walkDir(dir: string, onDir: (path: string) => void): void {
    for (const name of EQFile.files.list(dir)) {
      const path = `${dir}/${name}`;
      if (!EQFile.files.isFolder(path)) continue;
      EQFile.walkDir(path, onDir);
      onDir(path);
    }
  }
}

/** The same for the other messenger, which begins anew by itself. */
export class EWFile extends EQFile {
  static override checkVersion(version: string): void {
    EWFile.renew(version);
  }
}
