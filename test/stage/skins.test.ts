import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import type { Component } from '../../src/engine/display';
import type { Skin } from '../../src/engine/skin';
import { freshStage, step } from '.';

type Base = new () => Component;
const made = vi.hoisted(() => ({ skins: [] as Array<{ skin: Skin; base?: Base }> }));

vi.mock('../../src/engine/skin', async (original) => {
  const real = await original<typeof import('../../src/engine/skin')>();
  return {
    ...real,
    skinned: (skin: Skin, base?: Base) => {
      made.skins.push({ skin, base });
      return real.skinned(skin, base);
    },
  };
});

const SOURCES = join(import.meta.dirname, '../../src');
const files = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' }).filter(
  (file) =>
    /(?<!\.test)\.ts$/.test(file) &&
    !file.startsWith('engine') &&
    /\bskinned\(/.test(readFileSync(join(SOURCES, file), 'utf8')),
);

test.each(files)('the skins of %s stand on every stage', async (file) => {
  made.skins.length = 0;
  await import(join(SOURCES, file));
  const { skinned } = await vi.importActual<typeof import('../../src/engine/skin')>('../../src/engine/skin');
  for (const height of [576, 720, 960]) {
    const stage = freshStage(height);
    for (const { skin, base } of made.skins) {
      const screen = stage.addChild(new (skinned(skin, base))());
      step();
      expect(Number.isFinite(screen.width + screen.height)).toBe(true);
      screen.removeFromParent();
    }
  }
});
