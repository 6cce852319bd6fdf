import { solid, thing } from '../../../../../scenes/place';
import { glow, landscape } from '../../../../../valley/painter';
import { type Bough, bark, boughs, sunlit } from '../../../../../valley/trees';

const trunk = `<path filter="url(#ink-m)" fill="url(#oak)" d="M1742 766C1796 746 1822 690 1826 610C1830 520 1806 400 1706 300L1734 276C1790 330 1836 366 1862 380C1874 340 1882 300 1886 250L1950 256C1942 350 1924 450 1926 540C1928 640 1944 720 2010 766C1966 778 1930 766 1890 776C1850 782 1790 778 1742 766Z"/>`;

const shade: Bough[] = [
  [1690, 250, 110, 56, 'violet'],
  [1850, 262, 130, 66, 'rose'],
  [2000, 240, 80, 80, 'violet'],
];
const crown: Bough[] = [
  [1990, 130, 90, 100, 'rose'],
  [1740, 250, 70, 40, 'rose'],
  [1900, 250, 90, 44, 'rose'],
  [1700, 180, 110, 74, 'rose'],
  [1850, 190, 130, 80, 'rose'],
  [1760, 90, 120, 80, 'rose'],
  [1920, 70, 130, 90, 'rose'],
  [1820, 10, 100, 50, 'rose'],
  [1700, 110, 60, 40, 'rose'],
  [1900, 30, 70, 40, 'rose'],
  [1800, 150, 56, 34, 'rose'],
];

export default landscape('sceneTree_right', {
  lights: glow([1640, 302], 110) + glow([1806, 346], 110),
  painted: [
    solid(boughs(shade, 0.62, 50)),
    solid(trunk, bark('M1850 420C1862 530 1858 650 1820 740M1890 440C1886 550 1890 670 1930 740', '#3A2030')),
    thing('lantern-string', 1640, 262, { on: 'hang', scale: 0.62 }),
    thing('hanging-flowers', 1716, 296, { on: 'hang', scale: 0.5 }),
    thing('lantern-string', 1806, 306, { on: 'hang', scale: 0.62 }),
    solid(boughs(crown.slice(0, 5), 0.62, 5)),
    solid(boughs(crown.slice(5), 0.62, 25)),
    sunlit(1800, 30, 380),
  ],
});
