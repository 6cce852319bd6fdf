import type { Emitter } from '../core/Emitter';
import type { ScenePayloads } from '../ui/SceneEmitter';
import type { GardenFlower } from './flowers/GardenFlower';
import type { DirtSpot } from './tending/DirtSpot';

/** From choosing a flower to its place in a pot. */
const Shop = {
  FLOWER_PICKED: 'flower_picked',
  FLOWER_BEING_DRAGGED: 'flower_being_dragged',
  FLOWER_PLANT_MISSED_POT: 'flower_plant_missed_pot',
  FLOWER_POSITION_REQUESTED: 'flower-position-requested',
  FLOWER_PLANT_DENIED: 'flower_plant_denied',
  FLOWER_PLANT_APPROVED: 'flower_plant_approved',
  FLOWER_PLANT_REQUESTED: 'flower_plant_requested',
  FLOWER_PLANT_CANCELED: 'flower_plant_canceled',
  REFRESH_MENU: 'refresh_menu',
  MENU_OPEN: 'menu_open',
  MENU_CLOSED: 'menu_closed',
  MENU_ITEMS_POINTER_DOWN: 'menu_items_pointer_down',
  MENU_ITEMS_REFRESHED: 'menu_items_pointer_refreshed',
  SEND_REQUEST_FOR_AVAILABLE_FLOWERS: 'send_request_for_available_flowers',
  SUBSCRIBE_TO_REQUEST_FOR_AVAILABLE_FLOWERS: 'subscribe_to_request_for_available_flowers',
} as const;

const Garden = {
  CHANGE_GARDEN: 'change_garden',
  /** The leaves close over it. */
  LEAVING: 'leaving',
  POINTER_OVER_POT: 'pointer_over_pot',
  DISABLE_GARDEN_SCROLL: 'disable_garden_scroll',
  ENABLE_GARDEN_SCROLL: 'enable_garden_scroll',
  FLOWER_PLANTED: 'flower_planted',
  FLOWER_UNPLANTED: 'flower_unplanted',
  FLOWER_DESELECTED: 'flower_deselected',
  TOOL_TAKE_ACTION: 'tool_take_action',
  TOOL_STOP_ACTION: 'tool_stop_action',
  TOOL_SEND_TO_INITIAL_POSITION: 'tool_send_to_initial_position',
  TOOL_RETURNED_TO_POSITION: 'tool_returned_to_position',
  ILLUMINATE_TOOL: 'illuminate_tool',
} as const;

const Gui = {
  FLOWER_UNPLANT_REQUESTED: 'flower_unplant_requested',
  ADD_COMMAND_BUTTONS: 'add_command_buttons',
  REMOVE_COMMAND_BUTTONS: 'remove_command_buttons',
} as const;

const TendGarden = {
  INTERFACE_CALLED: 'interface-called',
  CLEAN_VERMIN: 'clean-vermin',
  CLEAN_WINDOWS: 'clean-windows',
  PLUCK_OUT_WEEDS: 'pluck-out-weeds',
  CALL_TENDING_TASK: 'call-tending-task',
  ANY_ELEMENT_TENDED: 'any-element-tended',
  CATTERPILAR_CLEANED: 'catterpilar-cleaned',
  DIRT_CLEANED: 'dirt-cleaned',
  FLOWER_WATERED: 'flower-watered',
  TENDING_DONE: 'tending-done',
} as const;

/** Over these the garden's parts talk with each other, on an emitter that every visit has for itself. */
export const GardenEvents = { Shop, Garden, Gui, TendGarden } as const;

/** What each event brings along; the others bring nothing. */
interface Told {
  /** With the flower's creature key. */
  flower_picked: [key: string];
  /** With the grow point's id. */
  'flower-position-requested': [id: number];
  flower_plant_approved: [key: string];
  refresh_menu: [key: string];
  /** How many gardens further. */
  change_garden: [step: number];
  flower_planted: [flower: GardenFlower];
  flower_unplanted: [flower: GardenFlower];
  /** Of the shop, by its name. */
  tab_selected: [name: string];
  /** Either a grow point's place among all, or a spot of dirt. */
  'call-tending-task': [growPoint: number | null, spot?: DirtSpot];
}

type Values<Table> = Table[keyof Table];
type Name = Values<{ [Part in keyof typeof GardenEvents]: Values<(typeof GardenEvents)[Part]> }>;
type GardenPayloads = Told & Record<Exclude<Name, keyof Told>, []>;

export type GardenEmitter = Emitter<GardenPayloads & ScenePayloads>;
