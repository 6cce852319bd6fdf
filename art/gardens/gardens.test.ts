/*
 * Checks the real garden tables and the gardeners' texts with faultsIn, which gets the same data
 * as the game's files, as bytes of JSON. Gardens are also checked for dirt that a player couldn't
 * reach, and scripts spoilt on purpose show that faults are reported.
 */
import { expect, test } from 'vitest';
import { faultsIn } from '../workshop/formats';
import { regionsOf, scriptOf } from './garden';
import { conversationsOf, gardeners } from './gardeners';
import { gardens, layoutsOf, openGarden } from './gardens';

const bytes = (data: unknown) => new TextEncoder().encode(JSON.stringify(data));

/** The button that collects suns, on a screen of 16:9, and what is left of the picture below it. */
const button = { x: 1024, y: -1140, width: 380, height: 186 };

/** On a screen of 20:9 the picture ends higher up, and so does the button. */
const isHiddenOnWideScreens = ({ x, y }: { x: number; y: number }) => -y > (Math.abs(x - 1024) < 152 ? 960 : 1050);

test.each(gardens)(
  'the %s garden has all its pots, and nothing to sweep lies under one, under a button or out of sight',
  async file => {
    const garden = await openGarden(file);
    expect(faultsIn('garden0/garden0_script.json', bytes(scriptOf(garden)))).toEqual([]);
    const regions = regionsOf(garden);
    // Takes only labels that are a bare number, so a pot counts once and not again for its grow
    // point and its size.
    const pots = regions.filter(({ label }) => /^\d+$/.test(label));
    // Compares middles and allows a small overlap of 30 across and 20 down. A pot of size 150 is
    // 122 by 113 and dirt is 160 by 90, so dirt counts as covered when it is less than 111 away
    // sideways and less than 81.5 in height.
    const covered = regions
      .filter(({ label }) => label.startsWith('dirt'))
      .filter(
        dirt =>
          isHiddenOnWideScreens(dirt) ||
          [...pots, button].some(
            cover =>
              Math.abs(cover.x - dirt.x) < (cover.width + dirt.width) / 2 - 30 &&
              Math.abs(cover.y - dirt.y) < (cover.height + dirt.height) / 2 - 20,
          ),
      );
    // Comparing labels makes a failure name the spots to move.
    expect(covered.map(({ label }) => label)).toEqual([]);
  },
);

test('twelve gardens can be owned, however few are drawn, each with a flower for every pot', async () => {
  const layouts = await layoutsOf(gardens);
  expect(faultsIn('garden/gardenSceneConfig.json', bytes(layouts))).toEqual([]);
  expect(layouts).toHaveLength(12);
  const { pots } = await openGarden(gardens[0]![0]);
  expect(layouts[0]).toMatchObject({ flower_count: pots.length, script_key: 'garden0_script', flip: false });
  // The seventh entry uses the first garden's script again, mirrored and tinted.
  expect(layouts[6]).toMatchObject({ script_key: 'garden0_script', flip: true, tint: { topLeft: '0xfff0b4' } });
});

test.each([
  ['a missing number', 20, '7', /a number is missing among the pots/],
  ['too few pots', 12, '', /needs 13 pots/],
  ['a pot in which nothing can grow', 20, '3_grow_point1', /a pot has no grow point/],
])('%s is told', (_, pots, without, fault) => {
  const pot = { x: 0, y: 0, size: 150, look: 'flowerpot-clay', colour: 'clay' } as const;
  const dirt = Array.from({ length: 8 }, (): [number, number, string] => [0, 0, 'mud']);
  const { skins } = scriptOf({ pots: Array(pots).fill(pot), dirt });
  // Removes the one entry with exactly this label: without 7, its grow point stays.
  const left = Object.entries(skins.default).filter(([name, entry]) => entry[name]!.label !== without);
  const script = { skins: { default: Object.fromEntries(left) } };
  expect(faultsIn('garden0/garden0_script.json', bytes(script)).join('\n')).toMatch(fault);
});

test('both gardeners have their say in every language', () => {
  expect(faultsIn('characterInformationPopups/characterConversations.json', bytes(conversationsOf(gardeners)))).toEqual(
    [],
  );
});
