import type Phaser from 'phaser';
import type { CollectionItem } from '../../collections/CollectionItem';
import { CARD } from '../../collections/screens/look';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { translate } from '../../core/translate';
import { findPicture } from '../../ui/findPicture';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { shineOver } from '../../ui/shineOver';
import { TextStyles } from '../../ui/texts/TextStyles';
import { untilTaken } from './bigButtons';
import type { EndScene } from './EndScene';
import { animateAway, animateIncoming, type Widget } from './motions';

const BETWEEN_SHINES = 1500;
/** Through it the picture can still be seen. */
const SHINE = 0.22;
/** How long the light behind the card takes for a turn. */
const TURN = 60_000;

/** A picture card that was found with the level, held out to the player. */
export class CardReveal {
  private readonly group: Phaser.GameObjects.Container;
  private readonly title: Phaser.GameObjects.Text;
  private readonly picture: Phaser.GameObjects.Image;
  private readonly card: Widget[];
  private readonly rays: Phaser.GameObjects.Image;

  constructor(
    private readonly stage: EndScene,
    { static: { imageKey, name } }: CollectionItem,
  ) {
    const { scene } = stage;
    const words = (y: number, text: string, size: number) =>
      scene.add.text(0, y, text, TextStyles.SCENES.HIDDEN).setOrigin(0.5).setFontSize(size);
    const frame = findPicture(scene, [SpritesheetKey.COLLECTIONS_LAYOUT, 'card_empty']);
    this.title = words(-480, scene.game.localization.collections.cardFound, 100);
    this.picture = scene.add.image(0, -80, ...findPicture(scene, imageKey));
    this.picture.setDisplaySize(1.5 * CARD.width, 1.5 * CARD.height);
    this.card = [scene.add.image(0, -80, ...frame).setScale(1.6), this.picture, words(180, translate(scene, name), 52)];
    this.rays = scene.add.image(0, -80, ...findPicture(scene, 'popup_rays')).setAlpha(0);
    const parts = [this.rays, this.title, ...this.card];
    this.group = scene.add.container(stage.centerX, 615, parts).setVisible(false);
    stage.add(this.group);
  }

  /** Ends when the player has taken it. */
  async show() {
    const { stage, group, title, card } = this;
    const { scene } = stage;
    SoundEffects.collectionAcquired(scene);
    group.setVisible(true);
    for (const part of card) part.alpha = 0;
    SoundEffects.swoosh(scene);
    await animateIncoming({ element: title });
    SoundEffects.swoosh(scene);
    this.lightUp();
    await Promise.all(
      card.map(element => animateIncoming({ element, alphaToSet: 1, scaleToComeFrom: 1.3 * element.scale })),
    );
    const shine = scene.time.addEvent({
      delay: BETWEEN_SHINES,
      repeat: 1,
      callback: () => void shineOver(this.picture, SHINE),
    });
    void shineOver(this.picture, SHINE);
    await untilTaken(stage, scene.game.localization.system.collect);
    shine.remove();
    SoundEffects.swoosh(scene);
    await animateAway(group, 30);
    scene.tweens.killTweensOf(this.rays);
    group.destroy();
  }

  private lightUp() {
    const { stage, group, rays } = this;
    void animateIncoming({ element: rays, alphaToSet: 0.6, scaleToComeFrom: 0.5, scaleToSet: 1.7 });
    stage.scene.tweens.add({ targets: rays, angle: 360, duration: TURN, repeat: -1 });
    group.addAt(stage.scene.add.confettiExplosion(0, rays.y), 1);
  }
}
