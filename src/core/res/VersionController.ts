import { type KeptFiles, platform } from '../../engine/platform';
import { readText, writeText } from '../../engine/storage';

const KEY = 'resVersion';
const FOLDER = 'assets/';
const KEPT = 'cache_crc32/assets';

/** Finds the published name of a resource file: a build may list them by the hash of what they hold. */
export class VersionController {
  private versionConfig?: Readonly<Record<string, string>>;

  constructor(
    private readonly resourceRoot: string,
    readonly currentVersion: string,
  ) {}

  /** Reads the list; without one every file keeps its plain name. */
  async init(fetcher: typeof fetch = fetch): Promise<void> {
    try {
      const answer = await fetcher(`${this.resourceRoot}version_${this.currentVersion}.json`);
      if (!answer.ok) return;
      this.versionConfig = (await answer.json()) as Record<string, string>;
    } catch (error) {
      console.error(`versionConfig error:${error}`);
      return;
    }
    if (readText(KEY) === this.currentVersion) return;
    writeText(KEY, this.currentVersion);
    const { files } = platform();
    if (files) this.clean(files).catch(() => {});
  }
  /** After an update the files of older versions go; nobody waits for it. */
  private async clean(files: KeptFiles): Promise<void> {
    for (const name of this.getRemoveList(await files.list(KEPT))) await files.remove(`${KEPT}/${name}`);
  }

  getVirtualUrl = (url: string): string => this.getResUrlByVersion(url);
  getResUrlByVersion(url: string): string {
    const { resourceRoot, versionConfig } = this;
    if (!url.startsWith(resourceRoot) || !versionConfig) return url;
    const [path] = url.slice(resourceRoot.length).split('?v=');
    const hash = versionConfig[path.replace(FOLDER, '')];
    return resourceRoot + (hash ? `${FOLDER}${hash}${path.slice(path.lastIndexOf('.'))}` : path);
  }
  /** Those of the cached files that this version no longer uses. */
  getRemoveList(fileNames: readonly string[]): string[] {
    const used = Object.values(this.versionConfig ?? {}).join(',');
    return fileNames.filter((name) => !used.includes(name.split('.')[0]));
  }
}
