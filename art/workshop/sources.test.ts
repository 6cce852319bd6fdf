import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { beforeAll, expect, test } from 'vitest';
import { faultsIn } from './formats';
import { listsFor } from './lists';
import { makeFiles } from './makeFiles';
import { type Plan, planFor } from './plan';
import { Sources } from './Sources';

const FLOWERS = 'dynamic/flower_packs';

let plan: Plan;
beforeAll(async () => {
  plan = await planFor(new Sources());
});

test("the game's sources are complete: every frame drawn, every file in its place, every key taken once", () => {
  expect([...plan.problems, ...listsFor(plan.jobs).problems]).toEqual([]);
});

test('every data file fits its format and names only files that are made', async () => {
  const lists = Object.entries(listsFor(plan.jobs).lists).map(([name, list]) => [name, JSON.stringify(list)] as const);
  const faults = lists.flatMap(([name, list]) => faultsIn(`${name}.json`, Buffer.from(list)));
  const data = lists.map(([, list]) => list);
  const folder = await mkdtemp(join(tmpdir(), 'data-'));
  const jobs = plan.jobs.filter(({ gives }) => gives.every(file => file.endsWith('.json')));
  for (const [i, job] of jobs.entries()) {
    const bench = join(folder, String(i));
    const files = await makeFiles(job, bench).catch(({ message }) => {
      faults.push(`${job.source}: ${message}`);
      return [];
    });
    for (const file of files) data.push(await readFile(join(bench, file), 'utf8'));
  }
  await rm(folder, { recursive: true });
  expect(faults).toEqual([]);

  const made = new Set(plan.jobs.flatMap(({ gives }) => gives).map(file => file.replace(/^content\/flowers/, FLOWERS)));
  const listed = data.join().match(/(?<="\.\/assets\/)[^"]+/g) ?? [];
  const flowers = data.join().match(/(?<=")(flower_pack_\d+|special_flowers)\/[^"]+\.\w+/g) ?? [];
  const named = [...listed, ...flowers.map(file => `${FLOWERS}/${file}`)];
  expect(named.length).toBeGreaterThan(300);
  expect(named.filter(file => !made.has(file))).toEqual([]);
});
