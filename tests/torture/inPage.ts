// What runs in the page of a tortured game beside it.
import type { PopUpDecision } from '../../src/ui/popups/PopUpDecision';

/** Nobody looks, and drawing is what costs most: the game does everything but that. */
export function drawOnlyWhenWatched() {
  for (const { prototype } of [WebGLRenderingContext, WebGL2RenderingContext])
    for (const name of ['drawElements', 'drawArrays'] as const) {
      const draw = prototype[name] as (...facts: number[]) => void;
      prototype[name] = function (this: WebGLRenderingContext, ...facts: number[]) {
        if ('isWatched' in globalThis) draw.apply(this, facts);
      };
    }
}

export async function showPicture() {
  Object.assign(globalThis, { isWatched: true });
  for (let frame = 0; frame < 5; frame++) await new Promise(requestAnimationFrame);
}

export const hidePicture = () => Reflect.deleteProperty(globalThis, 'isWatched');

/** Anna has signed in long ago. */
export function rememberAnna() {
  localStorage.setItem('provider', 'Anna');
  localStorage.setItem('facebook-user', JSON.stringify({ id: '10158391238471183', permissions: [] }));
}

/** Before the player starts: what the server tells of another garden is kept for the question about it. */
export function watchServer() {
  const { api } = globalThis.game;
  const { exists, getByFacebookId } = api!.device;
  const keep = <Answer extends { data: object }>(answer: Answer, isAlwaysAsked: boolean) => {
    if (!('game_state' in answer.data)) return answer;
    const { entry } = JSON.parse(String(answer.data.game_state));
    Object.assign(globalThis, { garden: { entry, isAlwaysAsked } });
    return answer;
  };
  Object.assign(api!.device, {
    exists: async () => keep(await exists.call(api!.device), !api!.facebook_id),
    getByFacebookId: async () => keep(await getByFacebookId.call(api!.device), true),
  });
}

/** The player sees two gardens and is about to choose one. True, the first time that this is asked. */
export function noteChoice() {
  const { scene, playerData } = globalThis.game;
  const things = scene.getScenes(true).flatMap(({ children }) => children.list);
  const question = things.find(thing => 'decisions' in thing) as PopUpDecision | undefined;
  if (!question || question.name) return false;
  question.name = 'noted';
  const { garden } = globalThis as unknown as { garden: { entry: string; isAlwaysAsked: boolean } };
  question.once('cancel', (id: number) => {
    const entries = [garden.entry, (playerData.getGlobal() as { entry?: string }).entry];
    const cards = question.decisions.map(({ headline, info }) => `${headline}: ${info.replace('\n', ', ')}`);
    const [chosen, other] = id ? entries.reverse() : entries;
    globalThis.noteInBooks({ chosen, other, cards: id ? cards.reverse() : cards, isAlwaysAsked: garden.isAlwaysAsked });
  });
  return true;
}

/** Another app comes before the game. */
export const putAway = () => void document.dispatchEvent(new Event('pause'));

export const takeUp = () => void document.dispatchEvent(new Event('resume'));

/** The save as the phone keeps it elsewhere, when it has a connection. */
export function backUp() {
  if (!globalThis.game.api?.isReady()) return undefined;
  const save = JSON.parse(localStorage.getItem('qbun-thistlecove-player')!);
  save.data.global.entry = localStorage.getItem('last-entry');
  return JSON.stringify(save);
}

/** Perhaps the phone brings back an old one. The game notices nothing: it has to be ended at once. */
export function loseSave(backup?: string) {
  globalThis.noteInBooks(null);
  for (const name of ['qbun-thistlecove-player', 'last-entry']) localStorage.removeItem(name);
  if (backup) localStorage.setItem('qbun-thistlecove-player', backup);
  Storage.prototype.setItem = () => {};
}

/** Both would load the page anew. */
export function forbidReloads() {
  Object.assign(globalThis.game, { changeLanguage() {}, async clearData() {} });
}

export function giveSuns() {
  globalThis.game.resourceManager.updateResource('suns', 300);
}

/** Who has grown the last flower plays no more levels: the first one is planted again with the next visit. */
export function keepFlowersComing() {
  const { flowerPackManager, playerData, cache } = globalThis.game;
  if (!flowerPackManager.currentFlowerPackIsLast() || !flowerPackManager.currentFlowerIsLastOfPack()) return;
  const first = { current_flower_pack: 1, current_flower_id: 1, currentFlowerGrowth: 0 };
  Object.assign(playerData.getGlobal(), first, { lastFlowerPackAndFlowerCompleted: false });
  flowerPackManager.currentPackData = cache.json.get('flower_pack_1');
  flowerPackManager.currentFlowerData!.grow = 0;
}

/** The phone takes the graphics memory away for a moment. */
export async function loseGraphics(time: number) {
  const { gl } = globalThis.game.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  const memory = gl.getExtension('WEBGL_lose_context');
  if (!memory) return; // it's away already
  memory.loseContext();
  await new Promise(done => setTimeout(done, time));
  memory.restoreContext();
}

/** For whoever looks into what went wrong. */
export function describeStage() {
  type Part = Phaser.GameObjects.Container & { label?: string; isActive?: boolean };
  const { input, scene } = globalThis.game;
  const buttonsIn = (parts: Part[] = []): object[] =>
    parts.flatMap(({ label, isActive, visible, alpha, scale, input, list }) => {
      const button = { label, isActive, visible, alpha, scale, input: input?.enabled };
      return [...(isActive === undefined ? [] : [button]), ...buttonsIn(list as Part[])];
    });
  const fingers = input.pointers.map(({ isDown, x, y }) => ({ isDown, x, y }));
  const scenes = scene.scenes.map(({ sys, children, input }) => ({
    scene: sys.settings.key,
    status: sys.settings.status,
    input: input?.enabled,
    things: children?.list.map(one => `${one.constructor.name} ${(one as { alpha?: number }).alpha}`),
    buttons: buttonsIn(children?.list as Part[]),
  }));
  return { fingers, scenes };
}
