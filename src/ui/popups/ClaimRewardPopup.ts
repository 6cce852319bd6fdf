import type Phaser from 'phaser';
import type { Showing } from '../../core/economy/ResourceChange';
import type { PendingReward, Reward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { wait } from '../../engine/wait';
import { Button } from '../buttons/Button';
import { findPicture, type Picture } from '../findPicture';
import { animateResourceToPosition, type FlightDestination } from '../flights/animateResourceToPosition';
import { PanelDecor } from '../panels/PanelDecor';
import { PanelSize } from '../panels/PanelSize';
import { TwinklingStars } from '../panels/TwinklingStars';
import { SpritesheetKey } from '../SpritesheetKey';
import { FontFamily } from '../texts/FontFamily';
import { signboard } from '../texts/signboard';
import { TextStyles } from '../texts/TextStyles';
import { GlowStyle } from './GlowStyle';
import { PopupAbstract, type PopupAbstractConfig } from './PopupAbstract';
import { RewardClaim } from './RewardClaim';

export interface ClaimRewardPopupConfig extends PopupAbstractConfig {
  rewards?: Reward[];
  /** Just the rewards: no headline, no stars. */
  onlyReward?: boolean;
  /** The player gets the rewards as soon as the popup opens. */
  instantRegister?: boolean;
  /** For the display that comes later. */
  showing?: Showing;
  /** An entry that waits in the save from an earlier time. */
  inGlobal?: PendingReward;
  headlineTexture?: Picture;
  /** Says it when the headline's picture is missing. */
  headline?: string;
  shouldHavePanelGlow?: boolean;
  /** False: the caller initialises the popup. */
  shouldAddToManager?: boolean;
}

export interface RewardObject {
  value: number;
  label: Phaser.GameObjects.Text;
  image: Phaser.GameObjects.Image;
}

type Counter = FlightDestination & { icon?: FlightDestination };
/** The counters of a heads-up display, to which the rewards fly. */
type CounterScene = Phaser.Scene & Partial<Record<'suns' | 'coins' | 'water' | 'stars', Counter>>;

const TAG = ['%c[Claim Reward Popup] ', 'background: #ffdd00; color: #000000'];
const DISTANCE = 240;
const ICON_SIZE = 200;
const HEADLINE_Y = -265;
const BETWEEN_FLIGHTS = 500;

const plain = { fontFamily: FontFamily.DEFAULT, fontSize: '75px', color: '#402925' };
const bare = {
  fontFamily: FontFamily.DEFAULT,
  fontSize: '100px',
  color: '#ffffff',
  shadow: { offsetX: 2, offsetY: 5, color: '#1a223c', stroke: true, blur: 5, fill: true },
};

/** Shows what the player has earned. The claim lets it fly to the counters and credits it. */
export class ClaimRewardPopup extends PopupAbstract {
  declare readonly config: ClaimRewardPopupConfig;
  readonly rewards: Reward[];
  rewardsContainer!: Phaser.GameObjects.Container;
  rewardObjects: RewardObject[] = [];
  btn_claim?: Button;
  private readonly claim: RewardClaim;
  /** Another popup offers the same entry of the save. */
  private readonly isTaken: boolean;

  constructor(config: ClaimRewardPopupConfig) {
    super({
      characterKey: PopupAbstract.Character.JASMINE,
      panelSize: PanelSize.REWARD,
      panelDecor: PanelDecor.SIDE_FLOWERS,
      ...config,
      hasCancelButton: false,
      mustConfirm: true,
      guiFadeOutExclusionList: [config.guiFadeOutExclusionList ?? [], ...countersFor(config)].flat(),
    });
    this.rewards = config.rewards ?? [];
    this.claim = new RewardClaim(this.hub, this.rewards);
    this.isTaken = !config.instantRegister && !this.claim.keep(config.inGlobal); // now: it may wait long before it opens
    if (config.shouldAddToManager ?? true) this.enter(true);
  }

  protected override get glowStyle() {
    const { onlyReward, shouldHavePanelGlow = true } = this.config;
    return !onlyReward && shouldHavePanelGlow ? GlowStyle.Stars : undefined;
  }

  /** The entry of the save that this popup claims. */
  get rewardToClaim(): PendingReward | undefined {
    return this.claim.entry;
  }

  override async initialize(): Promise<void> {
    if (this.isTaken) {
      this.clearConstructor();
      return;
    }
    super.initialize();
    this.layOutRewards();
    if (!this.config.onlyReward) this.addHeadline();
    this.registerRewards();
    await this.waitForClaim();
    SoundEffects.onClaim(this.scene);
    await this.flyRewards();
    try {
      this.onCancel();
    } catch (error) {
      console.error(...TAG, 'Animate rewards on claim failed with error:', error);
      this.destroy();
    }
  }

  /** With instant rewards the player owns them from now on; all others wait in the save. */
  registerRewards(): void {
    if (this.config.instantRegister) this.claim.pay();
  }

  override onCancel(): void {
    if (this.isClosing || !this.scene) return;
    try {
      this.updateResources();
    } finally {
      super.onCancel(); // whoever waits for the claim goes on, even when a counter failed
    }
  }

  /** Credits what is still unpaid and tells how many rewards that were. */
  updateResources(): number {
    return this.claim.pay(this.config.showing);
  }

  /** Credits one of them; 0 when there was nothing to credit. */
  updateResource(reward: Reward): number {
    return this.claim.payOne(reward);
  }

  override destroy(fromScene?: boolean): void {
    this.claim.release();
    super.destroy(fromScene);
  }

  private layOutRewards(): void {
    this.rewardsContainer = this.scene.add.container();
    const firstX = (-DISTANCE / 2) * Math.min(2, this.rewards.length - 1);
    this.rewardObjects = this.rewards.map((reward, i) => this.addReward(reward, firstX + i * DISTANCE));
    this.panel.add(this.rewardsContainer);
  }

  private addReward({ type, value, texture }: Reward, x: number): RewardObject {
    const { scene, rewardsContainer } = this;
    const icon: Picture = type === 'auto_hints' ? [SpritesheetKey.GUI, texture] : texture;
    const image = scene.add.image(x, -60, ...findPicture(scene, icon));
    image.setScale(ICON_SIZE / Math.max(image.width, image.height));
    const label = scene.add.text(x, 100, String(value), this.config.onlyReward ? bare : plain).setOrigin(0.5);
    if (this.config.onlyReward) rewardsContainer.add(this.makeGlow(x));
    rewardsContainer.add([label, image]);
    return { value, label, image };
  }

  private makeGlow(x: number): Phaser.GameObjects.Image {
    const glow = this.scene.add.image(x, 100, ...findPicture(this.scene, 'glow_light'));
    return glow.setTint(0x644c87).setAlpha(0.6).setScale(5);
  }

  private addHeadline(): void {
    const { scene } = this;
    const { headline = '', headlineTexture = 'reward_curved' } = this.config;
    const picture = scene.add.image(0, HEADLINE_Y, ...signboard(scene, headlineTexture));
    this.panel.add([picture, new TwinklingStars(scene, 0, HEADLINE_Y)]);
    if (picture.texture.key !== '__DEFAULT') return;
    this.panel.add(scene.add.text(0, HEADLINE_Y + 80, headline, TextStyles.POPUP.HEADLINE).setOrigin(0.5));
  }

  private waitForClaim(): Promise<void> {
    const { scene, config, hub } = this;
    const shouldCreateStroke = !config.onlyReward;
    const look = { label: hub.localization.system.claim, hasSilverBorder: true, shouldCreateStroke };
    return new Promise(resolve => {
      const buttonCallback = () => {
        this.btn_claim?.disableInteractive(); // one press only
        resolve();
      };
      this.btn_claim = new Button({ scene, x: 0, y: 240, ...look, buttonCallback });
      this.panel.add(this.btn_claim);
    });
  }

  /** One reward after the other. When the popup closes meanwhile, they wait in the save. */
  private async flyRewards(): Promise<void> {
    for (const reward of this.rewardObjects) {
      this.flyReward(reward);
      await wait(this, BETWEEN_FLIGHTS);
    }
  }

  private flyReward({ value, label, image }: RewardObject): void {
    const { scene } = this;
    scene.tweens.add({ targets: label, alpha: 0, y: label.y + 20, duration: 1000, ease: 'Expo.easeOut' });
    const flight = findFlight(scene, image.texture.key);
    if (flight?.animationDestinationObject) {
      const animation = { scene, amount: value, animationStartingObject: image, ...flight };
      void animateResourceToPosition(animation);
    }
    const onComplete = () => image.destroy();
    scene.tweens.add({ targets: image, scale: 0, y: image.y - 20, duration: 300, ease: 'Expo.easeOut', onComplete });
  }
}

/** They stay in sight. */
function countersFor({ scene, rewards = [] }: ClaimRewardPopupConfig): object[] {
  const display: CounterScene = scene;
  const types = rewards.map(({ type }) => type);
  const shown = (['water', 'stars', 'coins', 'suns'] as const).filter(type => types.includes(type));
  return shown.map(type => display[type]).filter(counter => counter !== undefined);
}

/** What flies for a reward, and where to. */
function findFlight(display: CounterScene, icon: string) {
  const { suns, coins, water, stars } = display;
  const flights = [
    { word: 'sun', icon_texture: 'creature_suns', animationDestinationObject: suns },
    { word: 'coin', icon_texture: 'creature_coin', animationDestinationObject: coins },
    { word: 'water', icon_texture: 'creature_water', animationDestinationObject: water?.icon },
    { word: 'star', icon_texture: 'creature_star', animationDestinationObject: stars },
  ];
  return flights.find(({ word }) => icon.includes(word));
}
