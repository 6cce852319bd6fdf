import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import type { SceneEmitter } from '../ui/SceneEmitter';
import type { LevelItem, LevelPositions } from './LevelItem';

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface HiddenServiceConfig {
  scene: {
    emitter: Pick<SceneEmitter, 'emit'>;
    cache: { json: { get(key: string): unknown } };
    textures: { exists(key: string): boolean };
  };
  fromLevel: boolean;
  fromDaily: boolean;
  chapter?: number;
  challenge?: number;
  level: number;
  /** Items outside lie under the counters; picture units. */
  itemSpawnBoundary?: Box;
  unusedItems?: readonly number[];
}

const TAG = '[Hidden Service] -';
const FEWEST_INSIDE = 4;
const inside = ({ x, y }: LevelItem, box: Box) =>
  x >= box.x && x <= box.x + box.width && y >= box.y && y <= box.y + box.height;

/** Knows which items of a level are left, which of them are wanted now, and whether a tap found one. */
export class HiddenService {
  items: LevelItem[] = [];
  collected_items: LevelItem[] = [];
  max_active_items = 0;

  constructor(private readonly config: HiddenServiceConfig) {}

  /** The level's items in the order in which they become wanted; `limit` keeps only the first ones. */
  generateItems(count: number, limit = count) {
    const { itemSpawnBoundary: box } = this.config;
    const all = this.readItems(count);
    const within = box ? all.filter(item => inside(item, box)) : all;
    const usable = within.length >= FEWEST_INSIDE ? within : all;
    this.items = usable.slice(0, Math.max(1, limit)).map((item, id) => ({ ...item, id }));
  }

  private readItems(count: number): LevelItem[] {
    const { scene, fromLevel, chapter, level, unusedItems = [] } = this.config;
    const prefix = fromLevel ? `chapter${chapter}_level${level}` : `challenge_level${level}`;
    const boxes = (scene.cache.json.get(`${prefix}_json`) as LevelPositions | undefined)?.skins?.default;
    if (!boxes) console.error(TAG, `"${prefix}_json" holds no items`);
    const items: LevelItem[] = [];
    for (let id = 0; id < count; id++) {
      const box = boxes?.[`item${id}`]?.[`item${id}`];
      if (!box || (fromLevel && unusedItems.includes(id))) continue;
      const { x, y, width, height } = box;
      const keys = { itemKey: `${prefix}_item${id}`, guiKey: `${prefix}_gui_item${id}` };
      if (!Object.values(keys).every(key => scene.textures.exists(key))) continue; // nobody could find it
      items.push({ id, x, y: -y, width, height, ...keys });
    }
    return items;
  }

  setMaxActiveItems(count = 4) {
    this.max_active_items = Math.min(count, this.items.length);
  }

  getMaxActiveItems() {
    return this.max_active_items;
  }

  getUsableItems() {
    return [...this.items];
  }

  private get wanted() {
    return this.items.slice(0, this.max_active_items);
  }

  getRandomActiveItem(count = 1): LevelItem[] {
    const left = this.wanted;
    const drawn: LevelItem[] = [];
    while (drawn.length < count && left.length) drawn.push(...left.splice(Math.floor(Math.random() * left.length), 1));
    return drawn;
  }

  validateItem(id: number, x: number, y: number) {
    const { emitter } = this.config.scene;
    if (!this.wanted.some(item => item.id === id)) {
      emitter.emit(HiddenSceneEvents.OBJECT_MISSED, id);
      return;
    }
    this.removeItem(id);
    emitter.emit(HiddenSceneEvents.OBJECT_COLLECT, id, x, y);
    this.checkIfLevelCompleted();
  }

  removeItem(id: number) {
    const at = this.items.findIndex(item => item.id === id);
    if (at >= 0) this.collected_items.push(...this.items.splice(at, 1));
  }

  checkIfLevelCompleted() {
    if (this.items.length) return;
    this.config.scene.emitter.emit(HiddenSceneEvents.LEVEL_CLEARED);
    this.config.scene.emitter.emit(HiddenSceneEvents.SCENE_TIMER_STOP);
  }
}
