import type { Game } from '../Game';

type World = Pick<Game, 'playerData' | 'constant'>;

/** New players start by day; after that every other hour is a night. */
export function looksLikeNight({ playerData }: Pick<Game, 'playerData'>, now = new Date()) {
  return playerData.getGlobal().global_level >= 2 && now.getHours() % 2 === 0;
}

/** Suns that wait in the garden, with those made since the last look. */
export function getSunsToCollect({ playerData, constant }: World, now = Date.now()) {
  const { gardenData, resources, sunsResourceParameters } = playerData.getGlobal();
  const { max, baseFillRate } = constant.suns;
  const waiting = sunsResourceParameters.sunsToCollect;
  gardenData.timeGeneratedSun ??= now;
  if (!gardenData.timeGeneratedSun) return 0;

  const clockWasSetBack = gardenData.timeGeneratedSun > now;
  if (clockWasSetBack || waiting + resources.suns > max) {
    gardenData.timeGeneratedSun = now;
    playerData.save();
    return waiting;
  }

  const produced = Math.floor((now - gardenData.timeGeneratedSun) / baseFillRate);
  sunsResourceParameters.sunsToCollect = Math.min(waiting + produced, max - resources.suns);
  if (produced > 0) {
    gardenData.timeGeneratedSun = now;
    playerData.save();
  }
  return sunsResourceParameters.sunsToCollect;
}

/** A time still to come was written before the clock was set back: it counts as long ago. */
export function wasTendedLately(time: number, { constant }: Pick<Game, 'constant'>, now = Date.now()): boolean {
  return time <= now && time + constant.garden.tendGardenCooldown > now;
}

/** Whether it is time again, in a garden that has flowers. */
export function gardenNeedsToBeTended(game: World, now = Date.now()): boolean {
  const { current_chapter, global_level, gardenData } = game.playerData.getGlobal();
  const { timeAllTasksTended, levelAllTasksTended, cleanVermin, waterFlowers, cleanDirt } = gardenData.tendTasks;
  const done = [cleanVermin, waterFlowers, cleanDirt].map(({ timeLastActivated }) => timeLastActivated);
  const hasRested = ![timeAllTasksTended, ...done].some(time => wasTendedLately(time, game, now));
  const hasPlayed = global_level > levelAllTasksTended + 2;
  return hasRested && hasPlayed && current_chapter >= game.constant.garden.tendFromChapter;
}

/** The adaptive prices follow how the player has been doing lately. */
export function calculateEconomy(game: Pick<Game, 'playerData' | 'economy' | 'resourceManager'>) {
  const { economy } = game;
  const { global_level, activity } = game.playerData.getGlobal();
  const { averageLevelsPerHint, averageSessionTimeSpent, averageTimePerLastLevels } = activity.economy;
  if (global_level < 5 || !averageLevelsPerHint || !averageSessionTimeSpent || !averageTimePerLastLevels) return;
  economy.setGameValue('levels_per_hint_used', averageLevelsPerHint);
  economy.setGameValue('time_per_level', averageSessionTimeSpent / 1000);
  economy.setGameValue('time_per_level_recently', averageTimePerLastLevels / 1000);
  economy.calculateCategory();
  if (economy.logger.getLastLog()?.type !== economy.getCode()) logEconomyEvent(game);
}

export function logEconomyEvent({ playerData, economy, resourceManager }: Parameters<typeof calculateEconomy>[0]) {
  economy.logger.logEvent({
    type: economy.getCode()!,
    coins: resourceManager.getResource('coins')!.value,
    lvl: playerData.getGlobal().global_level,
    lvl_hint: economy.getGameValue('levels_per_hint_used', 2)!,
    lvl_time: economy.getGameValue('time_per_level', 2)!,
    lvl_time_4: economy.getGameValue('time_per_level_recently', 2)!,
  });
}
