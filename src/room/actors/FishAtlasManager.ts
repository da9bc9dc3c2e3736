import { Supple } from '../../engine/supple';

/** The kinds that every room has swim on two sheets, which load with the room. */
const SHEETS = [
  'fish5 fish6 fish7 fish8 fish9 fish10 fish11 fish12 fish13 fish14 fish15 huafeiyu',
  'fish1 fish2 fish3 fish4 gamefish',
].map((arts) => new Set(arts.split(' ')));

export class FishAtlasManager {
  /** The number of the sheet that an art lies on, -1 for none. */
  static getExist(art: string): number {
    return SHEETS.findIndex((sheet) => sheet.has(art));
  }
  /** The sheet of an art: most have one of their own. */
  static sheetOf(art: string): string {
    const sheet = FishAtlasManager.getExist(art);
    return sheet < 0 ? art : `fishAtlas${sheet}`;
  }
  /** A new figure, when its art has been loaded. */
  static getMc(art: string): Supple | undefined {
    return Supple.find(FishAtlasManager.sheetOf(art), art);
  }
}
