import { PanelDecor } from '../ui/panels/PanelDecor';
import { CrosswordMiniGame } from './crossword/CrosswordMiniGame';
import { MinigameBasketButton } from './MinigameBasketButton';
import { Match3MiniGame } from './match3/Match3MiniGame';
import { MemoryMiniGame } from './memory/MemoryMiniGame';

const { Texture } = MinigameBasketButton;

/** The games take turns. */
const GAMES = [
  { Scene: CrosswordMiniGame, fill: Texture.CROSSWORD, decor: PanelDecor.CROSSWORD },
  { Scene: Match3MiniGame, fill: Texture.MATCH3, decor: PanelDecor.MATCH_3 },
  { Scene: MemoryMiniGame, fill: Texture.MEMORY, decor: PanelDecor.MEMORY },
] as const;

export const gameAfter = (unlocks: number) => GAMES[unlocks % GAMES.length]!;
