import { expect, test, vi } from 'vitest';
import en from '../../art/boot/json/localization/en.json';
import { Localization } from './Localization';
import { createDefaultPlayerData } from './save/defaultSave';

/** Starts the game in a language, with these tables loaded beside the English one. */
function start(deviceLanguage: string, tables: Record<string, unknown> = {}) {
  const { global } = createDefaultPlayerData(deviceLanguage);
  const playerData = { getGlobal: () => global, save: vi.fn() };
  const loaded: Record<string, unknown> = { en, ...tables };
  const localization = new Localization({ game: { playerData }, cache: { json: { get: key => loaded[key] } } });
  return { localization, playerData, global };
}

test('a regional table wins over the plain language', () => {
  const tables = { pt: { system: { yes: 'Sim' } }, 'pt-br': { system: { yes: 'Isso' } } };
  expect(start('pt-BR', tables).localization.system.yes).toBe('Isso');
  expect(start('pt-PT', tables).localization.system.yes).toBe('Sim');
});

test('what a translation lacks appears in English, and the English table stays as it is', () => {
  const before = structuredClone(en);
  const zh = { system: { yes: '是', coin: { plural: '金币' }, no: null } };
  const { localization, playerData } = start('zh-CN', { zh });
  expect(localization.system).toMatchObject({ yes: '是', no: 'No', coin: { sigular: 'coin', plural: '金币' } });
  expect(localization.walkthroughs).toEqual(en.walkthroughs);
  expect(en).toEqual(before);
  expect(playerData.save).not.toHaveBeenCalled();
});

test('a line may break neither before a French mark nor between a number and what it counts', () => {
  const { localization } = start('fr-FR', { fr: { system: { yes: 'Oui !', share: 'Trouve # objets !' } } });
  expect(localization.system).toMatchObject({ yes: 'Oui\u00a0!', share: 'Trouve #\u00a0objets\u00a0!' });
});

test.each([
  ['without a table, for good', 'fi', 'en'],
  ['whose file could not be loaded, for this time', 'de', 'de'],
])('English stands in for a language %s', (_, language, saved) => {
  const { localization, global } = start(language);
  expect(localization.language).toEqual(en);
  expect(global.localization).toBe(saved);
});
