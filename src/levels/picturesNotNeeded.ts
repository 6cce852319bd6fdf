type AssetList = Record<string, { files: { key: string; url?: string; textureURL?: string }[] }>;

const LISTS = [
  'staticAssets',
  'staticAssets_daySpecific_json',
  'staticAssets_nightSpecific_json',
  'splashAssets_daySpecific_json',
  'splashAssets_nightSpecific_json',
];
/** Folders whose pictures are seen on other screens only. */
const ELSEWHERE = /\/(collections|flowerpedia|garden|level-list|minigames|sky|wheel_parts|mainMenuSpritesheet_\w+)\//;

/** Keys of pictures that were loaded for the rest of the game and that no level shows. */
export const picturesNotNeeded = (json: { get(key: string): AssetList | undefined }): string[] =>
  LISTS.flatMap(list => Object.values(json.get(list) ?? {}))
    .flatMap(({ files }) => files)
    .filter(({ url, textureURL }) => ELSEWHERE.test(textureURL ?? url ?? ''))
    .map(({ key }) => key);
