/** What the resource manager announces. A changed amount is announced three times, in this order of names. */
export const ResourceEvent = {
  CREATE_RESOURCE: 'create_resource',
  REMOVE_RESOURCE: 'remove_resource',
  /** With the resource's id. */
  UPDATE_RESOURCE: 'update_resource',
  /** With the change, for the save. */
  SAVE_RESOURCE: 'save_resource',
  /** For the display: the change is saved and waits in the hub's `resourcesToCollect`. */
  ANIMATE_RESOURCE: 'animate_resource',
  /** Every second of a resource that grows by itself. */
  TIMER_UPDATE: 'timer_update',
} as const;
