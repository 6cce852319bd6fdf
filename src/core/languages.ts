/** The language tables beside English, which always comes with the boot assets. */
const TABLES = ['de', 'es', 'fr', 'pt', 'pt-br', 'zh'];

/** The tables a player's texts are chosen from: that of the language and that of the region, where we have them. */
export function tablesFor({ localization, subLocalization }: { localization: string; subLocalization: string | null }) {
  return TABLES.filter(code => code === localization || code === `${localization}-${subLocalization}`);
}
