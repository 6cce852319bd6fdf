import { NotificationKind } from '../services/NotificationKind';
import { Button, type ButtonConfig } from '../ui/buttons/Button';
import type { GuiScene } from './GuiScene';

/** The way to the book of flowers. It calls for a visit while there is a flower in it that the player hasn't seen. */
export class FlowerpediaButton extends Button {
  declare scene: GuiScene;

  constructor(config: ButtonConfig & { scene: GuiScene }) {
    super({
      ...config,
      buttonCallback: () => {
        config.buttonCallback?.call(config.referenceClass ?? this);
        this.stopCalling();
      },
    });
    this.callForVisit();
  }

  private callForVisit() {
    const { notificationManager, flowerPackManager, playerData } = this.scene.game;
    notificationManager.removeLocal(NotificationKind.FLOWERPEDIA);
    const { acknowledged } = playerData.getGlobal().flowerpedia;
    if (flowerPackManager.getAllFlowers().every(({ key }) => acknowledged.includes(key))) return;
    this.createExclamationMark(40 - this.width / 2, 40 - this.height / 2);
    void notificationManager.setEnumNotification(NotificationKind.FLOWERPEDIA);
  }

  private stopCalling() {
    const { notificationManager, playerData } = this.scene.game;
    notificationManager.removeLocal(NotificationKind.FLOWERPEDIA);
    if (!this.exclamationMark) return;
    this.removeExclamationMark();
    playerData.getGlobal().walkthroughPopups.garden.showFlowerpediaExclamationMark = false;
  }
}
