interface MinigameComponentConfig {
  scene: Phaser.Scene;
  /** After a won level the next game is offered at once. */
  isInclusive?: boolean;
  shouldCreateButton?: boolean;
}

/** Leads to the small games. There are none yet, so it never has one to offer. */
export class MinigameComponent {
  readonly canShowInclusivePopup: boolean = false;

  constructor(readonly config: MinigameComponentConfig) {}

  /** Ends when the offer is declined or the game is over. */
  checkToShowInclusivePopup(): Promise<void> {
    return Promise.reject(new Error('there is no new game'));
  }
}
