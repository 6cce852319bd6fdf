import { PanelDecor } from '../ui/panels/PanelDecor';
import { MinigameBasketButton } from './MinigameBasketButton';
import { MemoryMiniGame } from './memory/MemoryMiniGame';

const { Texture } = MinigameBasketButton;

/** The games take turns. */
const GAMES = [
  { Scene: MemoryMiniGame, fill: Texture.MEMORY, decor: PanelDecor.MEMORY },
  { Scene: MemoryMiniGame, fill: Texture.MEMORY, decor: PanelDecor.MEMORY },
  { Scene: MemoryMiniGame, fill: Texture.MEMORY, decor: PanelDecor.MEMORY },
] as const;

export const gameAfter = (unlocks: number) => GAMES[unlocks % GAMES.length]!;
