import type { T_Bullet } from '../guns';

const ART = `v1 v2 v3 v4 v5 v6 v7 v8 v9 a1 a2 a3 a4 a5 a6 a8 a7 a10 a11 a13 a9 a14 a15 a12 a16 a12 a17 a18 gb1 gb2
gb3 gb4 a19 a20 a21 a22 gb5 a35 a36 gb6 a38 gb7 a40 a41 gb8 1038 1043 1039 1042 gb9`.split(/\s/);

// `type` is what the pool takes a bullet back under, so it always is the id.
const bullet = (id: number, art: string): T_Bullet => ({ id, type: id, resUrl: `bullet_${art}_png` });

export const Bullet_Table: T_Bullet[] = [...ART.map((art, index) => bullet(index + 1, art)), bullet(1001, 'rate')];
