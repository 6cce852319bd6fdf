import { encode } from '@msgpack/msgpack';
import { vi } from 'vitest';
import { FlowerPackManager } from '../content/FlowerPackManager';
import { ResourceDefinitions } from '../core/economy/ResourceDefinitions';
import { ResourceManager } from '../core/economy/ResourceManager';
import { SceneKey } from '../core/SceneKey';
import { createDefaultPlayerData, type GlobalSave } from '../core/save/defaultSave';
import { MemoryStore } from '../core/save/deviceStore';
import { PlayerData, type SaveOwner } from '../core/save/PlayerData';
import { getSunsToCollect } from '../core/worldRules';
import { play, texture } from '../engine/stage';
import { popupStage } from '../ui/popups/popupStage';
import { GardenScene } from './GardenScene';

const ITEM = 'qbun-thistlecove-player';
const DIRT = Array.from({ length: 8 }, (_, i) => `dirt_${i + 1}`);

// ---- a garden of rows, and three flowers for it ----

const layoutOf = (id: number, pots: number) => ({
  ...{ id, key: `garden${id}`, name: `Garden ${id}`, flip: false, flower_count: pots, unlocks_on_level: 1 },
  ...{ script_key: 'garden0_script', background_key: 'garden0', spritesheet_key: 'dirt', garden_path: 'nowhere' },
});

function scriptOf(pots: number) {
  const place = (label: string, i: number) => ({
    ...{ x: 200 + 300 * (i % 6), y: -300 - 250 * Math.floor(i / 6) },
    ...{ width: 100, height: 50, label },
  });
  const marked = Array.from({ length: pots }, (_, i) => [place(`${i + 1}`, i), place(`${i + 1}_grow_point1`, i)]);
  const regions = [...marked.flat(), ...DIRT.map(place)].map((region, i) => [`item${i}`, { [`item${i}`]: region }]);
  return { skins: { default: Object.fromEntries(regions) } };
}

const flower = (id: number, name: string, more: object = {}) => ({ id, name, keys: { creature: name }, ...more });
const forSale = { shop_bought: true, unlocksAt: 0, category: 1 };
const flowers = {
  flower_pack_1: { flowerPackId: 1, flowers: [flower(1, 'iris'), flower(2, 'tulip')] },
  special_flowers: { flowerPackId: 0, flowers: [flower(1, 'rose', { ...forSale, cost: 120, reward: 44 })] },
};

function addFlower({ cache }: Phaser.Scene, key: string) {
  const rest = [0, 0, 0, 0, 0, 0];
  const clip = { times: [0, 1], frames: [rest, rest] };
  const shape = { width: 10, height: 10, originX: 0.5, originY: 1, uvs: rest, parts: [{ triangles: [0, 1, 2] }] };
  texture(key, 20, 30);
  cache.binary.add(key, encode({ ...shape, clips: { default: clip, unhealty: clip } }));
}

/** As the save keeps a flower that stands in a garden: a bought one, unless another pack is named. */
export const standing = (point_id: number, flowerPackId = 0) => ({
  ...{ flower_id: 1, flowerPackId, point_id, shop_bought: !flowerPackId, unique: flowerPackId > 0, health: 100 },
  ...{ scaleX: 0.019, scaleY: 0.019, timeFirstPlanted: 1, timeLastTended: 1, timeLastChecked: 1 },
});

// ---- the player ----

/** A save in a store of its own, and every state in which the store ever was. */
function playerOf(global: GlobalSave, hub: object) {
  const store = new MemoryStore();
  const writes: GlobalSave[] = [];
  store.setItem(ITEM, JSON.stringify({ data: { global } }));
  const setItem = store.setItem.bind(store);
  store.setItem = (name, text) => {
    writes.push(JSON.parse(text).data.global);
    setItem(name, text);
  };
  const resourceManager = new ResourceManager();
  const playerData = new PlayerData({ ...hub, resourceManager } as unknown as SaveOwner, 'Thistlecove', store);
  resourceManager.createResources(ResourceDefinitions, playerData.getGlobal());
  resourceManager.on(resourceManager.events.SAVE_RESOURCE, playerData.saveResource, playerData);
  return { playerData, resourceManager, writes };
}

interface Visit {
  /** Of the save. */
  progress?: Partial<GlobalSave>;
  garden?: Partial<GlobalSave['gardenData']>;
  pots?: number;
  /** Flowers whose files have come. */
  figures?: string[];
}

/** For tests: a player comes into a small garden. */
export async function gardenStage({ progress, garden, pots = 18, figures = ['iris', 'tulip', 'rose'] }: Visit = {}) {
  const { global } = createDefaultPlayerData('en');
  Object.assign(global, { firstGardenVisit: false, firstFlowerPlanted: true, ...progress });
  Object.assign(global.gardenData, garden);
  global.walkthroughPopups.garden.unplantTooltipShown = true;

  const list = { get: { waiting: [] }, on() {}, off() {} };
  const collection = { isLoaded: () => false, local: { isLoaded: () => false } };
  const economy = { updateResource() {}, getValue: () => 22, logger: { getLogs: () => [] } };
  const services = { tasks: { generated: false, daily: list, achievements: list }, collection, economy };
  const { writes, ...player } = playerOf(global, { ...services, resourcesToCollect: [] });
  const { scene, game } = await popupStage({
    ...{ ...services, ...player, flowerPackManager: undefined, getSunsToCollect: () => getSunsToCollect(game) },
    ...{ gardenIterator: 0, flowerIsBeingPlanted: false, inPlantPositionPicking: false, plantFlowersInstantly: false },
    tracker: {
      garden: { isRunning: true, increment: vi.fn(), incrementCoins: vi.fn(), endAllSessions() {} },
      flowerpedia: { startSession() {}, increment() {}, endSession() {} },
      loader: { startDynamicLoadingSession() {}, endDynamicLoadingSession() {} },
    },
    ...{
      music: { bring: () => Promise.resolve(false) },
      otherDevices: { haveGoneOn: async () => false },
      notificationManager: { removeLocal() {}, setEnumNotification() {} },
    },
    ...{
      transition: { in: () => new Promise(() => {}), out: async () => {} },
      walkthroughManager: { isFinished: () => true },
    },
  });
  const files = { gardenSceneConfig: Array.from({ length: 12 }, (_, id) => layoutOf(id, pots)), ...flowers };
  const { json } = scene.cache;
  for (const [key, file] of Object.entries({ ...files, garden0_script: scriptOf(pots) })) {
    json.remove(key);
    json.add(key, file);
  }
  for (const key of Object.keys(scene.cache.binary.entries.entries)) scene.cache.binary.remove(key);
  for (const key of figures) addFlower(scene, key);
  texture('garden0', 2048, 1233);
  texture('dirt', 100, 60, DIRT);
  Object.assign(game, { flowerPackManager: new FlowerPackManager(game) });

  const visited = new GardenScene({ game, key: SceneKey.GARDEN_SCENE });
  game.scene.add(SceneKey.GARDEN_SCENE, visited, true);
  while (!visited.gui) await play(20); // the engine asks for its files first
  return { garden: visited, game, global: player.playerData.getGlobal(), writes };
}
