import '../../src/engine/bends';
import Phaser from 'phaser';
import { Hub } from '../../src/core/Hub';
import { installEngineExtensions } from '../../src/ui/installEngineExtensions';
import { becomeHub, speak } from './hub';
import { compareLiving, countLiving, type Living } from './living';

/** Fills the scene with a family of widgets in all their states. */
export type Page = (scene: Phaser.Scene) => unknown;

declare global {
  /** For scripts: closes the page and tells what it left behind. */
  var closePage: () => Promise<Living>;
  /** True once the page stands. */
  var pageIsOpen: boolean;
}

const SHAPES = { normal: [1920, 1080], wide: [2400, 1080], narrow: [1440, 1080] } as const;
const LISTS = ['splashAssets', 'bootAssets', 'staticAssets', 'staticAssets_daySpecific', 'staticAssets_nightSpecific'];
const pages = import.meta.glob<{ default: Page }>('../*.ts');
const names = Object.keys(pages).map(path => path.slice('../'.length, -'.ts'.length));

const options = new URLSearchParams(location.search);
const isShape = (name: string | null): name is keyof typeof SHAPES => name !== null && name in SHAPES;
const asked = options.get('shape');
const shape = isShape(asked) ? asked : 'normal';
const page = options.get('page') ?? names[0]!;
const form = document.forms[0]!;
const control = <T extends HTMLElement = HTMLSelectElement>(name: string) =>
  form.elements.namedItem(name) as unknown as T;

class GalleryScene extends Phaser.Scene {
  private before!: Living;

  preload() {
    this.cameras.main.setBackgroundColor(options.has('night') ? 0x26304f : 0x9cc98a);
    for (const list of LISTS) this.load.pack(list, `./assets/${list}.json`);
    this.load.font('boogaloo', './assets/static/fonts/boogaloo.ttf');
  }

  async create() {
    speak(this);
    this.game.events.on(Phaser.Core.Events.PRE_STEP, this.setSpeed, this);
    globalThis.closePage = () => this.close();
    control<HTMLButtonElement>('close').onclick = globalThis.closePage;
    this.time.addEvent({ delay: 250, loop: true, callback: () => this.showLiving() });
    this.before = countLiving(this);
    await pages[`../${page}.ts`]!().then(({ default: open }) => open(this));
    globalThis.pageIsOpen = true;
  }

  /** Ends the widgets one by one, as a screen that closes over a running scene does. */
  private async close(): Promise<Living> {
    for (const child of [...this.children.list]) child.destroy();
    await new Promise(resolve => this.time.delayedCall(1500, resolve));
    await new Promise(resolve => this.game.events.once('poststep', resolve)); // that timer itself has to go
    return this.showLiving();
  }

  private showLiving(): Living {
    const living = compareLiving(countLiving(this), this.before);
    const { tweens, timers, listeners, textures } = living;
    const text = `${tweens} tweens   ${timers} timers   ${listeners} listeners   ${textures.length} textures`;
    Object.assign(control<HTMLOutputElement>('living'), { value: text, title: textures.join('\n') });
    return living;
  }

  private setSpeed() {
    const speed = Number(control<HTMLInputElement>('speed').value);
    for (const { time, tweens } of this.game.scene.getScenes(false)) time.timeScale = tweens.timeScale = speed;
  }
}

function fillControls() {
  for (const [name, choices] of Object.entries({ page: names, shape: Object.keys(SHAPES) })) {
    const chosen = name === 'page' ? page : shape;
    control(name).append(...choices.map(choice => new Option(choice, choice, false, choice === chosen)));
    control(name).onchange = () => form.submit();
  }
  const night = control<HTMLInputElement>('night');
  night.checked = options.has('night');
  night.onchange = () => form.submit();
  control<HTMLInputElement>('speed').value = options.get('speed') ?? '1';
  document.body.classList.toggle('bare', options.has('bare'));
}

fillControls();
installEngineExtensions();
const [width, height] = SHAPES[shape];
new Hub({
  type: Phaser.WEBGL,
  parent: 'stage',
  width,
  height,
  scale: { mode: Phaser.Scale.FIT, autoCenter: Phaser.Scale.CENTER_BOTH },
  banner: false,
  stableSort: 1,
  render: { antialiasGL: false },
  loader: { baseURL: '../' },
  input: { activePointers: 3 },
  fps: { panicMax: 0 },
  callbacks: { postBoot: game => becomeHub(game, options.has('night')) },
  scene: GalleryScene,
});
