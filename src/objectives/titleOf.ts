import type Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import type { Objective } from './Objective';

/** What to do for an objective, in the player's language. Each kind is known by its icon; the save has its English title. */
export function titleOf(objective: Objective, scene: Phaser.Scene): string {
  const { titles } = hubOf(scene).localization.mainMenu.objectives;
  const { iconKey, title } = objective;
  if (!(iconKey in titles)) return title;
  return titles[iconKey as keyof typeof titles].replace('#', String(objective.getProgress().target));
}
