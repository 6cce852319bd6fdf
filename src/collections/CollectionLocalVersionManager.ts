/*
 * Keeps one record of id and version for each downloaded segment and compares them with the
 * server's versions. All changes are made inside the loaded array, so whoever holds the save's
 * list sees them at once. Adding a known id or changing an unknown one throws.
 */
import { isPackaged } from '../content/contentPlaces';
import type { CollectionLocalSaveData } from '../core/save/defaultSave';

type LocalSegment = CollectionLocalSaveData['segments'][number];

/** Which segments were downloaded, and in which version. Its list is the very one in the save. */
export class CollectionLocalVersionManager {
  readonly TAG = '[Collection Local Version Manager] -';
  segments: LocalSegment[] = [];
  loaded = false;

  load(saved?: CollectionLocalSaveData) {
    // Without a save a new list is begun, and getSaveData later hands out that same array.
    this.segments = saved?.segments ?? [];
    this.loaded = true;
  }

  isLoaded() {
    return this.loaded;
  }

  add({ id, version }: LocalSegment) {
    if (this.exists(id)) throw new Error(`Segment with id ${id} already exists!`);
    this.segments.push({ id, version });
  }

  get(segmentId: number) {
    return this.segments.find(({ id }) => id === segmentId);
  }

  exists(segmentId: number) {
    return Boolean(this.get(segmentId));
  }

  update(segment: LocalSegment): void;
  update(id: number, version: number): void;
  update(segment: LocalSegment | number, newVersion?: number) {
    const { id, version } = typeof segment === 'number' ? { id: segment, version: newVersion! } : segment;
    // The lookup returns the record in the list itself, so this assignment changes the list.
    this.demand(id).version = version;
  }

  remove(id: number) {
    // Splicing keeps the array the same object; a filtered copy would part it from the save.
    this.segments.splice(this.segments.indexOf(this.demand(id)), 1);
  }

  private demand(id: number) {
    const segment = this.get(id);
    if (!segment) throw new Error(`Segment with id ${id} does not exist!`);
    return segment;
  }

  getAll() {
    return this.segments;
  }

  getSaveData(): CollectionLocalSaveData {
    return { segments: this.segments };
  }

  /** Downloaded segments of which the server has something newer. Those in the app come with the app. */
  getOutdatedSegments(serverSegments: { segment: number; version: number }[]) {
    // A segment the server doesn't mention gets minus infinity, so it can't count as outdated.
    // With version 1 here, 2 on the server is newer and 1 is not.
    const newest = (id: number) => serverSegments.find(({ segment }) => segment === id)?.version ?? -Infinity;
    return this.segments.filter(({ id, version }) => !isPackaged('collection', id) && newest(id) > version);
  }
}
