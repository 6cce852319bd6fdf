import { expect, test } from 'vitest';
import { listsFor } from './lists';
import { planFor } from './plan';
import { Sources } from './Sources';

test("the game's sources are complete: every frame drawn, every file in its place, every key taken once", async () => {
  const { jobs, problems } = await planFor(new Sources());
  expect([...problems, ...listsFor(jobs).problems]).toEqual([]);
});
