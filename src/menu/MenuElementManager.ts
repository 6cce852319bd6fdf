import type Phaser from 'phaser';
import { SoundEffects } from '../core/sound/SoundEffects';
import type { InstantHook } from '../guidance/hooks/InstantHook';
import { GlobalEvents } from '../ui/GlobalEvents';
import { ELEMENTS, type MenuElement, revealElement, type ValleyWithElements } from './revealElement';

/** From here on nothing is introduced any more: all of it stands in the valley. */
const ALL_KNOWN_AFTER = 12;
const RETRY = 1500;

/** Knows which things stand in the valley at the player's level, and lets a new one appear. */
export class MenuElementManager {
  available_item?: MenuElement;
  private screen_blocker?: Phaser.GameObjects.Zone;
  private resourcesFly = false;
  private isRevealing = false;

  constructor(private readonly scene: ValleyWithElements) {
    this.unlockElement('pinata');
    if (this.global_level > ALL_KNOWN_AFTER) {
      this.saveAllAsUnlocked();
      return;
    }
    scene.emitter.once(GlobalEvents.RESOURCES_BEGIN_TO_FLY_TO_GUI, this.onFlight, this);
    scene.emitter.once(GlobalEvents.RESOURCES_FINISHED_FLYING_TO_GUI, this.onLanding, this);
  }

  // ---- what stands there ----

  get global_level(): number {
    return this.scene.game.playerData.getGlobal().global_level;
  }

  get unlocked_elements() {
    return this.scene.game.playerData.getGlobal().unlocked_elements;
  }

  isAvailable(name: MenuElement): boolean {
    const { spinTheWheel, minigame, dailyChallengeUnlockLevel } = this.scene.game.constant;
    const from: Record<MenuElement, number> = {
      pinata: 3,
      wheelComponent: spinTheWheel.unlockLevel,
      minigames: minigame.unlockLevels[0]!,
      challenge: dailyChallengeUnlockLevel,
    };
    return this.global_level >= from[name];
  }

  get pinataIsAvailable(): boolean {
    return this.isAvailable('pinata');
  }

  get wheelComponentIsAvailable(): boolean {
    return this.isAvailable('wheelComponent');
  }

  get minigamesAreAvailable(): boolean {
    return this.isAvailable('minigames');
  }

  get challengeIsAvailable(): boolean {
    return this.isAvailable('challenge');
  }

  get onlyLockedElements(): string[] {
    return Object.keys(this.unlocked_elements).filter(name => !this.isUnlocked(name as MenuElement));
  }

  get onlyUnlockedElements(): string[] {
    return Object.keys(this.unlocked_elements).filter(name => this.isUnlocked(name as MenuElement));
  }

  get allElementsAreUnlocked(): boolean {
    return !this.someElementsAreLocked;
  }

  get someElementsAreLocked(): boolean {
    return this.onlyLockedElements.length > 0;
  }

  /** It has appeared before. */
  isUnlocked(name: MenuElement): boolean {
    return this.unlocked_elements[name];
  }

  unlockElement(name: keyof typeof this.unlocked_elements): void {
    if (this.unlocked_elements[name]) return;
    this.unlocked_elements[name] = true;
    this.scene.game.playerData.save();
  }

  saveAllAsUnlocked(): void {
    for (const name of this.onlyLockedElements) this.unlockElement(name as MenuElement);
  }

  // ---- something new ----

  /** Once per visit, when the valley has come to rest: at most one new thing appears. */
  checkElementStatus(): void {
    this.unblockGame();
    this.setAvailableItem();
    if (!this.available_item) return;
    this.blockGame();
    this.scene.time.delayedCall(RETRY, () => !this.resourcesFly && this.tryToShowElement());
  }

  setAvailableItem(): void {
    this.available_item ??= ELEMENTS.find(name => !this.isUnlocked(name) && this.isAvailable(name));
  }

  private onFlight() {
    this.resourcesFly = true;
  }

  private onLanding() {
    this.resourcesFly = false;
    this.tryToShowElement();
  }

  /** A flower that wants water or a hand comes first: then the new thing waits for another visit. */
  tryToShowElement(): void {
    if (this.isRevealing) return;
    this.unblockGame();
    const { available_item: name } = this;
    if (!name || !this.isPlayButtonState) return;
    this.blockGame();
    void this.show(name);
  }

  get isPlayButtonState(): boolean {
    const button = this.scene.gui?.playButton;
    return Boolean(button?.isActiveState(button.states.PLAY));
  }

  /** Nothing can be pressed while the player shall look. */
  private blockGame() {
    const { gui } = this.scene;
    if (!gui || this.screen_blocker) return;
    const { width, height } = gui.scale;
    this.screen_blocker = gui.add.zone(0, 0, width, height).setOrigin(0).setInteractive();
  }

  unblockGame(): void {
    if (this.isRevealing) return;
    this.screen_blocker?.destroy();
    this.screen_blocker = undefined;
  }

  /** For developers: everything appears at once. */
  showAll(): void {
    this.saveAllAsUnlocked();
    this.unblockGame();
    for (const name of ELEMENTS) void this.show(name, true);
  }

  async show(name = this.available_item, noParticles = false): Promise<void> {
    if (!name || !this.scene[name]) return this.unblockGame();
    this.isRevealing = true;
    SoundEffects.showMenuElement(this.scene);
    const introduction = await revealElement(this.scene, name, !noParticles);
    this.isRevealing = false;
    this.unlockElement(name);
    this.available_item = undefined;
    this.unblockGame();
    if (introduction) this.showInstant(introduction);
  }

  /** Points something out at once, before anybody hesitates. */
  showInstant(name: InstantHook): void {
    const { hook_manager } = this.scene;
    if (hook_manager) hook_manager.showInstant(name);
    else console.error('Can not show instant.Missing hook_name or scene: ', name, this.scene);
  }
}
