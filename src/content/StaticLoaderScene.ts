import Phaser from 'phaser';
import { SceneKey } from '../core/SceneKey';
import { animate } from '../engine/animate';
import { BlurPipeline } from '../engine/BlurPipeline';
import { unlessGone } from '../engine/unlessGone';
import { CustomLoader } from './CustomLoader';
import { FlowerLoader } from './FlowerLoader';
import { LoadingScene } from './LoadingScene';

const TAG = '%c[Static Loader] - ';
const ORANGE = 'color: #ffaa00;';
const FADING = 150;
const EXPLANATIONS = 'assets/dynamic/walkthrough/visual';
const { FILE_COMPLETE, FILE_LOAD_ERROR } = Phaser.Loader.Events;

/** Loads everything the menu and the first level stand on, and then opens the menu. */
export class StaticLoaderScene extends LoadingScene {
  customLoader?: CustomLoader;
  loaderAssetsPercent = 100;
  customLoaderAssetsPercent = 0;
  /** Lists of files that are still to arrive. Until then nobody knows how much there is to load. */
  private listsToCome = 0;

  override createLoaderText() {
    this.loader?.setText(this.game.localization.system.loaderBar.loading);
  }

  preload() {
    this.game.tracker.loader.startSession();
    this.queueStaticAssets();
    this.queueExplanations();
    this.queueFlowers();
    this.updateAssetsPercent();
    this.listsToCome = [...this.load.list].filter(({ type }) => type === 'packfile').length;
    this.load.on(FILE_COMPLETE, (_key: string, type: string) => {
      if (type !== 'packfile') return;
      this.listsToCome--;
      this.updateAssetsPercent();
    });
    this.load.on(FILE_LOAD_ERROR, ({ key }: Phaser.Loader.File) => console.error(`${TAG}not loaded:`, ORANGE, key));
  }

  private queueStaticAssets() {
    this.load.pack('staticAssets', './assets/staticAssets.json');
    this.queueForTimeOfDay('staticAssets');
  }

  /** Pictures that explain the flower, as long as the player still needs them. */
  private queueExplanations() {
    const shown = this.game.playerData.getGlobal().walkthroughPopups.mainMenu;
    const { once, twice } = shown.flowerPlantingExplanationShown;
    const needed = [
      !(once && twice) && 'mainMenu_replantLifecycleWalkthrough',
      !shown.flowerGrowExplanationShown && 'walkthrough_flower',
    ];
    for (const key of needed) if (key) this.load.image(key, `${EXPLANATIONS}/${key}.png`);
  }

  private queueFlowers() {
    this.customLoader = new CustomLoader(this.game);
    const flowers = new FlowerLoader(this, this.load, this.customLoader);
    flowers.addCreaturesToQueue();
    flowers.addCurrentFlowerToQueue();
  }

  updateAssetsPercent() {
    const custom = this.customLoader?.load.getQueueLength() ?? 0;
    const packaged = this.load.list.size + this.load.inflight.size + this.load.queue.size;
    const all = custom + packaged || 1;
    this.loaderAssetsPercent = Math.round((packaged / all) * 100);
    this.customLoaderAssetsPercent = Math.round((custom / all) * 100);
  }

  override onProgress(progress: number) {
    if (!this.listsToCome) this.loader?.setValue(progress * this.loaderAssetsPercent);
  }

  async create() {
    this.game.timelineLogger.log('StaticLoader');
    await unlessGone(this, this.startCustomLoader());
    BlurPipeline.register(this);
    this.customLoader?.destroy();
    await this.transition();
  }

  /** A downloaded file that is gone costs only itself: the menu opens all the same. */
  async startCustomLoader() {
    const loader = this.customLoader;
    if (!loader?.load.getQueueLength()) return;
    loader.onProgress = percent =>
      this.loader?.setValue(this.loaderAssetsPercent + (percent / 100) * this.customLoaderAssetsPercent);
    loader.onFileSuccess = key => console.log(`${TAG}custom loader loaded`, ORANGE, key);
    loader.onFileError = key => console.error(`${TAG}not loaded:`, ORANGE, key);
    await loader.start();
  }

  /** Sky and title stay: the way into the valley begins with them. */
  async transition() {
    const targets = [this.loader, this.idText, this.versionText];
    if (!this.game.inDevMode) await animate(this, { targets, alpha: 0, duration: FADING });
    this.destroyLoaderBar();
    this.game.tracker.loader.endSession();
    this.game.changeScene(SceneKey.MAIN_MENU);
  }
}
