import type { T_Item, T_Language } from '../../general';

/** An item with what sets it apart. A wording of its own stands here; a shared one is a text id. */
export type Draft = Omit<Partial<T_Item>, 'name' | 'desc'> &
  Pick<T_Item, 'id' | 'type'> & { name: number | string; desc: number | string };

const nameId = ({ id, name }: Draft): number => (typeof name === 'number' ? name : id * 10);
const descId = ({ id, desc }: Draft): number => (typeof desc === 'number' ? desc : id * 10 + 1);

export const toItem = (draft: Draft): T_Item => ({
  functions: 0,
  everyTimeLimit: 0,
  resUrl: 0,
  backpackMax: 99999,
  worth: 0,
  recoins: 0,
  sort: 0,
  bgcolor: 2,
  huishou: 0,
  inbag: 1,
  upGunRate: 0,
  props: [],
  ...draft,
  name: nameId(draft),
  desc: descId(draft),
});

/** The wordings that an item brings along. */
export const toTexts = (draft: Draft): T_Language[] => [
  ...(typeof draft.name === 'string' ? [{ id: nameId(draft), value: draft.name }] : []),
  ...(typeof draft.desc === 'string' ? [{ id: descId(draft), value: draft.desc }] : []),
];
