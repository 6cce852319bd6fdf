import type { Emitter } from '../core/Emitter';
import type { HiddenScenePayloads } from '../core/HiddenSceneEvents';
import type { GlobalPayloads } from './GlobalEvents';

/** How the heads-up display hides and shows; hints and idle hooks go with it. */
interface DisplayPayloads {
  hide_gui_elements: [];
  show_gui_elements: [];
  hide_gui_single_element: [widget: object];
  show_gui_single_element: [widget: object];
}

export interface ScenePayloads extends HiddenScenePayloads, GlobalPayloads, DisplayPayloads {}

/** Over this a level, the menu or the garden talks with its display and its widgets. A new event gets a line in a table. */
export type SceneEmitter = Emitter<ScenePayloads>;
