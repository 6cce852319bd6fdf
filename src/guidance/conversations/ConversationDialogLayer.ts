import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import { CharacterExpression, CharacterKeys, CreatureCharacter } from '../../engine/figures/CreatureCharacter';
import { unlessGone } from '../../engine/unlessGone';
import { ScalingContainer } from '../../ui/layout/ScalingContainer';
import { ConversationBox } from './ConversationBox';
import { ConversationAnimation, ConversationCharacterId, ConversationPosition } from './ConversationFile';
import type { ConversationMessage, MessageCharacter } from './ConversationMessage';
import { placeCharacters } from './placeCharacters';

const FADE = 375;
const WALK = { distance: 500, duration: 750, ease: 'Expo.easeOut' };
const FIGURE_SCALE = 0.8;

const figureKeys = new Map<ConversationCharacterId, string>(
  (Object.keys(ConversationCharacterId) as (keyof typeof ConversationCharacterId)[]).map(name => [
    ConversationCharacterId[name],
    CharacterKeys[name],
  ]),
);

/** People at the lower edge of the screen say one line after the other, until the player has read them all. */
export class ConversationDialogLayer extends Phaser.GameObjects.Container {
  private readonly darkness: Phaser.GameObjects.Rectangle;
  private readonly box: ConversationBox;
  private readonly people = new Map<ConversationCharacterId, CreatureCharacter>();

  constructor(scene: Phaser.Scene) {
    super(scene);
    const { width, height } = scene.scale;
    this.darkness = scene.add
      .rectangle(width / 2, height / 2, width, height, 0)
      .setAlpha(0)
      .setInteractive();
    this.box = new ConversationBox(scene, 960, 864);
    this.add([this.darkness, new ScalingContainer(scene).add(this.box)]);
    scene.add.existing(this);
    this.hub.hold('popup', this);
    this.hub.hold('clock', this);
  }

  private get hub() {
    return hubOf(this.scene);
  }

  open(): Promise<void> {
    return this.play(async () => {
      await this.fade([this.darkness], 0.5);
      await this.box.open();
    });
  }

  /** Ends when the player has read it; never, when the screen closes before. */
  async say(message: ConversationMessage): Promise<void> {
    await this.play(() => this.show(message));
    await this.tap();
    await this.play(() => this.fade(this.box.line, 0));
  }

  async close(): Promise<void> {
    await this.play(() => this.fade([this], 0));
    this.destroy();
  }

  /** A tap must not overtake what is on its way. */
  private play(motion: () => Promise<void>): Promise<void> {
    return unlessGone(this, this.hub.holdWhile('input', this, motion));
  }

  override destroy(fromScene?: boolean) {
    if (!this.scene) return;
    super.destroy(fromScene);
  }

  private async show(message: ConversationMessage) {
    const characters = message.getCharacters();
    this.box.write(message.getName(), message.getText(), characters.find(({ speaker }) => speaker)?.position);
    this.box.offerToContinue();
    const [come, gone] = this.gather(characters);
    void this.fade(gone, 0).then(() => {
      for (const person of gone) person.destroy();
    });
    await this.fade([...this.box.line, ...come], 1);
  }

  private tap(): Promise<void> {
    return new Promise(resolve => {
      this.darkness.once(Phaser.Input.Events.POINTER_DOWN, () => {
        SoundEffects.buttonPress(this.scene);
        this.box.withdrawOffer();
        resolve();
      });
    });
  }

  // ---- people ----

  /** Puts everybody in their place. Gives those who have just come, and those who take no part any more. */
  private gather(characters: MessageCharacter[]): [come: CreatureCharacter[], gone: CreatureCharacter[]] {
    const isFirstLine = !this.people.size;
    const { width, height } = this.scene.scale;
    const come: CreatureCharacter[] = [];
    for (const { character, x } of placeCharacters(characters)) {
      const person = this.people.get(character.id) ?? this.invite(character.id);
      if (!person.alpha) come.push(person);
      const scale = FIGURE_SCALE * this.hub.responsiveValue;
      const isOnTheRight = character.position === ConversationPosition.RIGHT;
      const isSad = character.animation === ConversationAnimation.SAD;
      person
        .setPosition((x * width) / 1920, height)
        .setScale(isOnTheRight ? -scale : scale, scale)
        .setExpression(isSad ? CharacterExpression.SAD : CharacterExpression.DEFAULT);
      if (isFirstLine) this.walkIn(person);
    }
    const gone = [...this.people].filter(([id]) => !characters.some(character => character.id === id));
    for (const [id] of gone) this.people.delete(id);
    return [come, gone.map(([, person]) => person)];
  }

  private invite(id: ConversationCharacterId): CreatureCharacter {
    const texture = figureKeys.get(id)!;
    const person = new CreatureCharacter({ scene: this.scene, texture }).setAlpha(0);
    this.scene.add.existing(person);
    this.addAt(person, 1); // above the darkness, behind the panel
    this.people.set(id, person);
    return person;
  }

  /** From the nearer side; who stands in the middle is simply there. */
  private walkIn(person: CreatureCharacter) {
    const { x } = person.setAlpha(1);
    const way = WALK.distance * this.hub.responsiveValue * Math.sign(x - this.scene.scale.width / 2);
    this.scene.tweens.add({ targets: person, x: { from: x + way, to: x }, duration: WALK.duration, ease: WALK.ease });
  }

  // ---- waiting ----

  private fade(targets: object[], alpha: number): Promise<void> {
    return targets.length ? animate(this.scene, { targets, alpha, duration: FADE }) : Promise.resolve();
  }
}
