import { type ResourceDefinition, ResourceDefinitions } from './ResourceDefinitions';

type ResourceKey = (typeof ResourceDefinitions)[number]['key'];

/** The place of each definition by its key. */
export const numbered = (definitions: readonly ResourceDefinition[]) =>
  Object.freeze(Object.fromEntries(definitions.map(({ key }, id) => [key, id]))) as Readonly<
    Record<ResourceKey, number>
  >;

/** Ids of the resources: `ResourceType.COINS` and so on. */
export const ResourceType = numbered(ResourceDefinitions);
