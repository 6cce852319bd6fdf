import { InAppReview } from '@capacitor-community/in-app-review';

/** Asks the player for a review inside the app. */
export class AppReview {
  private panelIsOpen = false;

  constructor(readonly package_name: string) {}

  isOpen() {
    return this.panelIsOpen;
  }

  async requestReview() {
    this.panelIsOpen = true;
    try {
      await InAppReview.requestReview();
    } finally {
      this.panelIsOpen = false;
    }
  }
}
