import Phaser from 'phaser';

const { RenderNodes } = Phaser.Renderer.WebGL;
const DEFAULT_NAME = 'Blur';

type Manager = Phaser.Renderer.WebGL.RenderNodes.RenderNodeManager;

interface BlurOptions {
  item: Phaser.GameObjects.Image;
  name?: string;
  radius?: number;
}

/** Draws pictures softly: every point is the sum of its surroundings, which darkens a little. */
export class BlurPipeline extends RenderNodes.BatchHandlerQuad {
  static readonly DEFAULT_NAME = DEFAULT_NAME;
  static readonly activeBlurEffects: string[] = [];

  radius = 1;

  constructor(manager: Manager, name = DEFAULT_NAME) {
    super(manager, { name });
    this.programManager.replaceAddition('Tint', {
      name: 'BlurSamples',
      additions: {
        fragmentHeader: 'uniform float uRadius;',
        fragmentProcess: `float p = 0.004 * uRadius;
          fragColor = vec4(0.0);
          ${[1, 2].map(n => BlurPipeline.blurSampleBlock(n ** 2 / 36)).join('\n')}`,
      },
      tags: ['TINT'],
    });
  }

  /** One ring of samples around the point, in shader code: four that follow the step, twelve that don't. */
  static blurSampleBlock(step = 1): string {
    const near = `2.03 * ${(0.004 * step).toFixed(8)} * uRadius`;
    const cross = [`0.0, ${near}`, `0.0, -${near}`, `${near}, 0.0`, `-${near}, 0.0`];
    const corners = [
      [0.625, 1.875],
      [1.56, 1.56],
      [1.875, 0.625],
    ].flatMap(([x, y]) => [`${x}, ${y}`, `${x}, -${y}`, `-${x}, ${y}`, `-${x}, -${y}`].map(at => `p * vec2(${at})`));
    const samples = [...cross.map(at => `vec2(${at})`), ...corners].map(at => `getTexture(texCoord + ${at})`);
    return `fragColor = 0.055 * (fragColor + ${samples.join(' + ')});`;
  }

  static getActive(): string[] {
    return BlurPipeline.activeBlurEffects;
  }

  /** Makes the shader ready, so that the first blur doesn't hold up the game. */
  static register({ sys }: Phaser.Scene, name = DEFAULT_NAME): BlurPipeline {
    const { renderNodes } = sys.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
    if (!renderNodes.hasNode(name)) {
      console.time('shader created in:');
      const node = new BlurPipeline(renderNodes, name);
      renderNodes.addNode(name, node);
      node.programManager.getCurrentProgramSuite();
      BlurPipeline.activeBlurEffects.push(name);
      console.timeEnd('shader created in:');
    }
    return renderNodes.getNode(name) as unknown as BlurPipeline;
  }

  static create({ item, name, radius }: BlurOptions): void {
    const node = BlurPipeline.register(item.scene, name);
    node.radius = radius || 1;
    item.setRenderNodeRole('BatchHandler', node);
  }

  override setupUniforms(context: Phaser.Renderer.WebGL.DrawingContext) {
    super.setupUniforms(context);
    this.programManager.setUniform('uRadius', this.radius);
  }
}
