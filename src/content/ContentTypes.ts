/** What the game reads of the content files and of the server's list of contents. */

/** Yes or no; the server may send it as a number or as text. */
type Flag = number | string | boolean | null | undefined;

export interface ChapterRecord {
  chapter: number;
  version: number;
  number_of_levels: number;
  is_live?: Flag;
  allow_testing?: Flag;
}

export interface FlowerPackRecord {
  flowerpack: number;
  version: number;
  is_live?: Flag;
  allow_testing?: Flag;
}

export interface LevelConfig {
  id: number | string;
  items: number;
  unusedItems?: number[] | null;
  name?: string;
}

export interface ChapterAction {
  id: number;
  name: string;
  /** The conversation's file, relative to the chapter's folder. */
  path: string;
}

export interface ChapterEvent {
  id: number;
  trigger: { name: string; level: string; item: number | null };
  actions: ChapterAction[];
}

export interface ChapterConfig {
  chapter: number;
  number_of_levels: number;
  /** "./levels" puts the level folders under "levels/". */
  levelsPath?: string;
  events?: ChapterEvent[];
  levels: LevelConfig[];
}

export interface FlowerPaths {
  creature_image: string;
  creature_data: string;
}

export interface FlowerData {
  id: number;
  key: string;
  keys: { spine: string; creature: string };
  name: string;
  description: string;
  grow: number;
  maxGrow: number;
  path: string;
  assets: FlowerPaths & { atlas: string; json: string; texture: string };
  fullPath: FlowerPaths & { atlas: string; json: string; texture: string };
  /** Set on the flowers that the player owns. */
  flowerPackId?: number;
  unique?: boolean;
}

export interface FlowerPackData {
  flowerPackId: number;
  name: string;
  flowers: FlowerData[];
}

export interface SpecialFlowerData {
  id: number;
  category: number;
  key: string;
  keys: { creature: string; preview?: string };
  name: string;
  description: string;
  path: string;
  assets: FlowerPaths & { preview?: string };
  fullPath: FlowerPaths & { preview?: string };
  cost: number;
  reward: number;
  /** Becomes buyable at three times as many stars. */
  unlocksAt: number;
  /** What its ribbon in the shop tells: "Unique" or "Halloween". */
  special?: string;
  shop_bought: boolean;
  unique: boolean;
  rewardDescriptionIconKey?: string;
  rewardDescriptionText?: string;
  flowerPackId?: number;
}

export interface SpecialFlowersData {
  flowerPackId: number;
  name: string;
  flowers: SpecialFlowerData[];
}

/** How a garden looks; several share a picture, mirrored and in another light. */
export interface GardenConfig {
  id: number;
  key: string;
  script_key: string;
  /** Picture and script are mirrored. */
  flip: boolean;
  background_key: string;
  spritesheet_key: string;
  garden_path: string;
  name: string;
  flower_count: number;
  unlocks_on_level: number;
  /** Colours of the four corners, as "0x" and six digits. */
  tint?: Record<'topLeft' | 'topRight' | 'bottomLeft' | 'bottomRight', string>;
  thumbnail_key?: string;
  cost?: number;
}

/** A marked place in a garden's picture: its middle (y counts upwards from the upper edge) and its size. */
export interface GardenRegion {
  x: number;
  y: number;
  width: number;
  height: number;
  /** "5", "5_grow_point1", "5_size_140", "flowerSize_150", "dirt_3". */
  label: string;
}

export interface GardenScript {
  skins: { default: Record<string, Record<string, GardenRegion>> };
}

export interface GardenerTexts {
  introduction: string;
  quantityIncreased: string;
  completelyPlanted: string;
  unplantFlower_variation1: string;
  unplantFlower_variation2: string;
  unplantFlower_variation3: string;
}

/** What a gardener says in their own garden and in all others. */
export interface CharacterConversation {
  name: string;
  key: string;
  homeGardenId: number;
  /** By language. */
  conversations: Record<string, { gardenGeneric: GardenerTexts; homeGardenIdConversations: GardenerTexts }>;
}
