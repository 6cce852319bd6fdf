import { expect, test, vi } from 'vitest';
import { conversationsOf, gardeners } from '../../art/gardens/gardeners';
import { testHub } from '../core/testHub';
import { GardenConversations } from './GardenConversations';

vi.spyOn(console, 'warn').mockReturnValue();

test.each([
  ['gardener4', 0, 'en', 'Congratulations! You have planted your first garden completely!'],
  ['gardener4', 7, 'en', 'Congratulations! You have planted the garden completely!'],
  ['gardener5', 1, 'en', "Nice job! You have planted your grandmother's garden completely!"],
  ['gardener5', 3, 'de', 'Gut gemacht! In deinem Garten ist kein Topf mehr leer!'],
  ['gardener4', 7, 'pt-pt', 'Parabéns! Não há um único vaso vazio neste jardim!'],
  ['gardener4', 7, 'pt-br', 'Parabéns! Não sobrou nenhum vaso vazio neste jardim!'],
  ['gardener5', 3, 'fi', 'Nice job! You have planted your garden completely!'],
])('%s praises garden %d in the language "%s"', (characterKey, selectedGardenId, fullLocale, text) => {
  const files = { characterConversations: conversationsOf(gardeners) };
  const localization = { fullLocale, playerLanguage: fullLocale.split('-')[0] };
  const { game, global } = testHub({ files, localization });
  global.gardenData.selectedGardenId = selectedGardenId;
  expect(new GardenConversations({ scene: { game }, characterKey }).completelyPlanted()).toBe(text);
});
