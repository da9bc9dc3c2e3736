/*
 * Numbers the net clips by their position in one long string and gives each a size, 200 by 200
 * unless SIZES says otherwise.
 */
import type { T_Net } from '../guns';

/**
 * Append new names at the end, since an insertion shifts later ids; netRage is 12. Separate names
 * by exactly one blank or line break, or an empty name takes an id.
 */
const CLIPS = `gunnet_v1 gunnet_v2 gunnet_v3 gunnet_v4 gunnet_v5 gunnet_v6 gunnet_v7 gunnet_v8 gunnet_v9 gunnet_a1
gunnet_a2 netRage gunnet_a3 gunnet_a4 gunnet_a5 gunnet_a6 gunnet_a8 gunnet_a7 gunnet_a10 gunnet_a11
gunnet_a13 gunnet_a9 gunnet_a14 gunnet_a15 gunnet_a12 gunnet_a16 gunnet_a17 gunnet_a18 gunnet_a19
gunnet_a20 gunnet_a21 netSuperRage gunnet_a22 gunnet_a23 gunnet_a24 gunnet_a25 gunnet_a26 gunnet_a27
gunnet_a28 gunnet_a35 gunnet_a36 gunnet_a37 gunnet_a38 gunnet_a39 gunnet_a40 gunnet_a41 gunnet_a42
net_1042 net_1047 net_1043 net_1046 net_1056`.split(/\s/);
const SIZES: Record<string, T_Net['size']> = { gunnet_v1: [170, 170], netRage: [250, 250], gunnet_a26: [270, 200] };

export const Net_Table: T_Net[] = CLIPS.map((movie, index) => ({
  id: index + 1,
  movie,
  size: SIZES[movie] ?? [200, 200],
}));
