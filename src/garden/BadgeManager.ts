import { bindSigns } from '../core/bindSigns';
import { Button } from '../ui/buttons/Button';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import type { GardenGui } from './GardenGui';

export const GardenBadge = { novice: 0, great: 1, expert: 2, master: 3 } as const;
type Name = keyof typeof GardenBadge;

const names = Object.keys(GardenBadge) as Name[];
const pictureOf = (level: number) => `${names[level]}-badge`;

/** Each garden that was planted completely earns the player a greater badge. */
export class BadgeManager {
  readonly TAG = '[ BadgeManager ]';
  private badge?: Button;

  constructor(private readonly gui: GardenGui) {}

  private get playerData() {
    return this.gui.game.playerData;
  }

  private get texts() {
    return this.gui.game.localization.garden;
  }

  createBadge() {
    const { gui } = this;
    const buttonCallback = () => this.say(this.texts.badgeManager);
    const place = { x: 110, y: 320, scale: 1.15, texture: pictureOf(GardenBadge.novice) };
    this.badge = gui.addWidget(new Button({ scene: gui, ...place, buttonCallback }));
  }

  changeTexture(level: number) {
    if (!this.badge) this.createBadge();
    const badge = this.badge!;
    badge.setTexture(pictureOf(level)).setScale(0);
    this.gui.tweens.add({ targets: badge, scale: badge.startingScale, duration: 1000, ease: 'Quad.easeInOut' });
  }

  initCheck() {
    const { garden_badge } = this.playerData.getGlobal().profile;
    if (garden_badge >= 0) this.changeTexture(garden_badge);
  }

  /** A badge once earned is never lost. */
  check() {
    const { profile, gardenData } = this.playerData.getGlobal();
    const completed = gardenData.gardens.filter(({ firstTimeCompleted }) => firstTimeCompleted).length;
    const level = Math.min(completed - 1, GardenBadge.master);
    if (level <= profile.garden_badge) return;
    profile.garden_badge = level;
    this.playerData.save();
    this.changeTexture(level);
    this.showPopUp(level);
  }

  showPopUp(level: number) {
    const { part1, part2 } = this.texts.badgeEarned;
    this.say(bindSigns([part1, this.texts.badges[names[level]!], part2].join(' ')));
  }

  private say(messageText: string) {
    new PopUpMessage({ scene: this.gui, characterKey: this.gui.activeCharacter, messageText });
  }
}
