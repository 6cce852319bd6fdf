import { ResourceDefinitions } from './ResourceDefinitions';

type ResourceKey = (typeof ResourceDefinitions)[number]['key'];

/** Ids of the resources: `ResourceType.COINS` and so on. */
export const ResourceType = Object.freeze(
  Object.fromEntries(ResourceDefinitions.map(({ key }, id) => [key, id])),
) as Readonly<Record<ResourceKey, number>>;
