import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { play, stage, texture } from '../engine/stage';
import { ItemLabelsContainer } from './ItemLabelsContainer';

test('found items make room for those that wait', async () => {
  const scene = await stage(Phaser.Scene);
  for (const key of ['thing', 'glow_light']) texture(key, 100, 100);
  const items = [1, 2, 3, 4, 5].map(id => ({ id, guiKey: 'thing' }));
  const area = { item_area_width: 200, item_area_height: 300, max_visible_items: 3 };
  const list = new ItemLabelsContainer(scene, { x: 0, y: 0, items, ...area });
  const places = () => Object.fromEntries(list.labels.map(({ item_id, y }) => [item_id, y]));
  const [first, second, third] = list.labels.map(({ y }) => y);

  void list.removeItem(2);
  await play(300);
  void list.removeItem(4); // found before its label had come
  await play(2500);
  expect(places()).toEqual({ 1: first, 5: second, 3: third });
  expect(list.list).toHaveLength(3);
  expect(list.labels.every(({ scale, scaleToAnimateTo }) => scale === scaleToAnimateTo)).toBe(true);

  for (const id of [1, 3, 5]) void list.removeItem(id);
  await play(600);
  expect(list.labels).toEqual([]);
});
