import Phaser from 'phaser';

const { RenderNodes } = Phaser.Renderer.WebGL;

type Manager = Phaser.Renderer.WebGL.RenderNodes.RenderNodeManager;
type Item = Phaser.GameObjects.GameObject;
type Picture = Item & Phaser.GameObjects.Components.RenderNodes;
/** What red, green and blue become: each a share of red, green and blue. */
export type Mix = [r: number, g: number, b: number, r: number, g: number, b: number, r: number, g: number, b: number];

/**
 * Draws pictures with their colours mixed anew. The mix starts from the picture's own colours, so the object's tint
 * and alpha don't count, and it belongs to the name: all objects under one name share it.
 */
export abstract class ColourNode extends RenderNodes.BatchHandlerQuad {
  protected mix: Mix = [1, 0, 0, 0, 1, 0, 0, 0, 1];

  constructor(manager: Manager, name: string) {
    super(manager, { name });
    this.programManager.replaceAddition('Tint', {
      name: 'ColourMix',
      additions: {
        fragmentHeader: 'uniform vec3 uMix[3];',
        fragmentProcess: `fragColor.rgb = clamp(vec3(
          dot(fragColor.rgb, uMix[0]), dot(fragColor.rgb, uMix[1]), dot(fragColor.rgb, uMix[2])), 0.0, fragColor.a);`,
      },
      tags: ['TINT'],
    });
  }

  override setupUniforms(context: Phaser.Renderer.WebGL.DrawingContext) {
    super.setupUniforms(context);
    this.programManager.setUniform('uMix[0]', this.mix);
  }

  /** Gives the object back its own colours. */
  static reset(item: Item): void {
    for (const picture of pictures(item)) picture.setRenderNodeRole('BatchHandler', null);
  }
}

/** The node under this name, made when it is first asked for. */
export function named<T extends ColourNode>(
  Type: new (manager: Manager, name: string) => T,
  { sys }: Phaser.Scene,
  name: string,
): T {
  const { renderNodes } = sys.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  if (!renderNodes.hasNode(name)) renderNodes.addNode(name, new Type(renderNodes, name));
  return renderNodes.getNode(name) as unknown as T;
}

export function apply(item: Item, node: ColourNode): void {
  for (const picture of pictures(item)) picture.setRenderNodeRole('BatchHandler', node);
}

/** The object itself or, in a container, all that can take an effect: shapes and the like are drawn differently. */
export function pictures(item: Item): Picture[] {
  if (item instanceof Phaser.GameObjects.Container) return item.list.flatMap(pictures);
  const picture = item as Picture;
  const { BatchHandler }: { BatchHandler?: { name: string } } = picture.defaultRenderNodes ?? {};
  return BatchHandler?.name === 'BatchHandlerQuad' ? [picture] : [];
}
