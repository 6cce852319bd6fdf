import { priceOfLevel } from '../../content/nextLevel';
import { animate } from '../../engine/animate';
import { unlessGone } from '../../engine/unlessGone';
import { AdForCoinsButton } from '../../prizes/adForCoins/AdForCoinsButton';
import { AdForCoinsPopup } from '../../prizes/adForCoins/AdForCoinsPopup';
import { watchAdForCoins } from '../../prizes/adForCoins/watchAdForCoins';
import { addAmount } from '../../ui/buttons/addAmount';
import { Button } from '../../ui/buttons/Button';
import { isConfirmed } from '../../ui/popups/popupEnds';
import { addBigButton } from './bigButtons';
import type { EndScene } from './EndScene';
import { animateIncoming, animateOutgoing } from './motions';

/** How far from the middle, and how wide, when coins are offered beside the next level. */
const BESIDE = {
  wide: { continue: { x: -264, buttonWidth: 470 }, ad: { x: 220, buttonWidth: 330 } },
  narrow: { continue: { x: -181, buttonWidth: 430 }, ad: { x: 235, buttonWidth: 290 } },
};

/** The big buttons below a won level: on to the next one, home after a chapter, and coins for an advert. */
export class ContinueButtons {
  continueButton?: Button;
  private valleyButton?: Button;
  private adForCoinsButton?: Button;

  constructor(
    private readonly end: EndScene,
    private readonly onContinue: () => unknown,
  ) {}

  async createContinueButton(place = this.adForCoinsButton ? this.beside.continue : { x: 0, buttonWidth: 470 }) {
    const { end, onContinue: buttonCallback } = this;
    this.continueButton = addBigButton(end, { ...place, label: end.hub.localization.system.continue, buttonCallback });
    addAmount(this.continueButton, 'sun', priceOfLevel(end.hub));
    await animateIncoming({ element: this.continueButton });
  }

  /** After a chapter. */
  async createFinalButtons() {
    const { end } = this;
    this.valleyButton = addBigButton(end, {
      ...{ x: -300, buttonWidth: 450, color: Button.Color.PURPLE },
      label: end.hub.localization.system.toValley,
      buttonCallback: () => end.exits.changeToMainMenuScene(),
    });
    void animateIncoming({ element: this.valleyButton });
    await this.createContinueButton({ x: 300, buttonWidth: 450 });
  }

  remove() {
    for (const button of [this.valleyButton, this.continueButton]) void animateOutgoing(button);
  }

  // ---- coins for an advert ----

  private get beside() {
    const { width, height } = this.end.scene.scale;
    return width / height < 1.6 ? BESIDE.narrow : BESIDE.wide;
  }

  /** Beside the button that leads on. */
  createAdForCoinsButton() {
    const { end } = this;
    const { scene, hub } = end;
    if (!AdForCoinsButton.shouldShow(hub)) return;
    const coins = hub.economy.getValue('rewarded_ad_coin_reward');
    const { x, buttonWidth } = this.beside.ad;
    const button: Button = new AdForCoinsButton({
      ...{ scene, x: end.centerX + x, y: 980, scale: 1.1, buttonWidth },
      color: Button.Color.BLUE,
      label: '🎬',
      buttonCallback: () => this.offerAdForCoins(button, coins),
    });
    end.add(addAmount(button, 'coin', `+${coins}`));
    void animateIncoming({ element: button });
    this.adForCoinsButton = button;
  }

  private async offerAdForCoins(button: Button, coins: number) {
    const { end, continueButton } = this;
    const isKnown = end.globalPlayerData.adForCoins.timesWatched >= 2;
    const offer = isKnown ? watchAdForCoins(end.gui, coins) : isConfirmed(new AdForCoinsPopup(end.gui, coins));
    if (!(await unlessGone(end, offer))) return;
    button.destroy();
    if (continueButton) void animate(end.scene, { targets: continueButton, x: end.centerX, duration: 300 });
  }
}
