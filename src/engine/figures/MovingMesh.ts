import Phaser from 'phaser';

/** A mesh that moves by itself while its scene runs. */
export abstract class MovingMesh extends Phaser.GameObjects.Mesh2D {
  override addedToScene() {
    super.addedToScene();
    this.scene.sys.updateList.add(this);
  }

  override removedFromScene() {
    super.removedFromScene();
    this.scene.sys.updateList.remove(this);
  }

  /** The engine calls this in every frame. */
  abstract preUpdate(time: number, delta: number): void;
}
