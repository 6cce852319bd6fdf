import { EventEmitter } from 'eventemitter3';
import type { Game } from '../../Game';
import type { GlobalSave } from '../save/defaultSave';
import { Resource, type ResourceConfig } from './Resource';
import type { ResourceChange, Showing } from './ResourceChange';
import type { ResourceDefinition } from './ResourceDefinitions';
import { ResourceEvent } from './ResourceEvent';
import { numbered, ResourceType } from './ResourceType';
import { TimedResource } from './TimedResource';

interface ResourceEvents {
  create_resource: (resource: Resource) => void;
  remove_resource: (name: string) => void;
  update_resource: (id: number) => void;
  save_resource: (change: ResourceChange & Showing) => void;
  animate_resource: () => void;
  timer_update: (resource: TimedResource) => void;
}

type AmountsInSave = Pick<GlobalSave, 'resources'> & Partial<Pick<GlobalSave, 'lastTimePlayed'>>;

/** All that the player owns, by id or name, and the only way to give or take. */
export class ResourceManager extends EventEmitter<ResourceEvents> {
  readonly TAG = '[ResourceManager] -';
  enum = ResourceType;
  readonly events = ResourceEvent;
  readonly resources: Resource[] = [];

  /** With definitions and a save the resources are there at once; else `createResources` builds them. */
  constructor(
    readonly game?: Game,
    definitions?: readonly ResourceDefinition[],
    save?: AmountsInSave,
  ) {
    super();
    if (definitions && save) this.createResources(definitions, save);
  }

  /** Builds the resources with the amounts of the save. */
  createResources(definitions: readonly ResourceDefinition[], save: AmountsInSave): void {
    this.createEnums(definitions);
    const { resources, lastTimePlayed } = save;
    const secondsOf = (name: string) => (save as Record<string, unknown>)[`${name}SecondsPassed`] as number | undefined;
    this.addResources(
      definitions.map((definition, id) => {
        const { name, isTimeRelated } = definition;
        const config = { ...definition, id, value: resources[name] };
        return isTimeRelated ? { ...config, lastTimePlayed, secondsPassed: secondsOf(name) } : config;
      }),
    );
  }

  /** Numbers the definitions in their order. */
  createEnums(definitions: readonly ResourceDefinition[]): void {
    this.enum = numbered(definitions);
  }

  addResources(configs: readonly ResourceConfig[]): void {
    for (const config of configs) this.addResourceFromConfig(config);
    for (const resource of this.resources) if (resource instanceof TimedResource) void resource.checkTimePassed();
  }

  addResourceFromConfig(config: ResourceConfig): void {
    this.addResource(
      config.isTimeRelated ? new TimedResource({ ...config, resourceManager: this }) : new Resource(config),
    );
  }

  addResource(resource: Resource): void {
    if (this.resources.some(({ id }) => id === resource.id)) {
      console.log(this.TAG, `Resource with id: ${resource.id}, already exists!`);
      return;
    }
    this.resources.push(resource);
    this.emit(ResourceEvent.CREATE_RESOURCE, resource);
  }

  removeResource(idOrName: number | string): void {
    const resource = this.getResource(idOrName);
    if (!resource) return;
    this.resources.splice(this.resources.indexOf(resource), 1);
    this.emit(ResourceEvent.REMOVE_RESOURCE, resource.name);
  }

  /** One callback is told once, however often it is added. */
  addTimerResourceCallback(callback: ResourceEvents['timer_update'], context?: unknown): void {
    this.off(ResourceEvent.TIMER_UPDATE, callback).on(ResourceEvent.TIMER_UPDATE, callback, context);
  }

  getResource(idOrName: number | string): Resource | null {
    const resource = this.find(idOrName);
    if (!resource) console.log(this.TAG, `Resource with id/name: ${idOrName} not found!`);
    return resource ?? null;
  }

  hasResource(idOrName: number | string): boolean {
    const found = this.find(idOrName) !== undefined;
    if (!found) console.log(this.TAG, `Resource searched by value: ${idOrName}, not found!`);
    return found;
  }

  /** Gives a positive or takes a negative amount. Null when there is no such resource. */
  updateResource(idOrName: number | string, amount: number, showing?: Showing): ResourceChange | null | undefined {
    if (!Number.isFinite(amount)) {
      console.log(this.TAG, `Amount: ${amount} cannot be registered to ${idOrName}, because it's not a number`);
      return undefined;
    }
    console.log(this.TAG, `${idOrName}: ${amount} ${amount === 1 ? 'has' : 'have'} been registered to player data.`);
    const resource = this.getResource(idOrName);
    if (!resource) return null;

    const { id, name, maxValue, minValue, value: oldValue } = resource;
    resource.updateValue(amount);
    const change = { id, name, oldValue, newValue: resource.value, maxValue, minValue };
    this.emit(ResourceEvent.UPDATE_RESOURCE, id);
    this.emit(ResourceEvent.SAVE_RESOURCE, { ...change, ...showing });
    if (!showing?.isShownElsewhere) this.emit(ResourceEvent.ANIMATE_RESOURCE);
    if (resource instanceof TimedResource) resource.startTimer();
    return change;
  }

  /** Takes over the amounts of another save, without telling anybody. */
  updateResourceValues(values: Record<string, number>): void {
    for (const [name, value] of Object.entries(values)) this.replaceResourceValue(name, value);
  }

  replaceResourceValue(name: string, value: number): void {
    if (!Number.isFinite(value)) {
      console.log(this.TAG, `Value: ${value} cannot be replaced for ${name}, because it's not a number`);
      return;
    }
    const resource = this.getResource(name);
    if (resource) resource.value = value;
  }

  /** A text that starts with digits is an id too. */
  private find(idOrName: number | string): Resource | undefined {
    const id = Number.parseInt(String(idOrName), 10);
    return this.resources.find(resource => (Number.isNaN(id) ? resource.name === idOrName : resource.id === id));
  }
}
