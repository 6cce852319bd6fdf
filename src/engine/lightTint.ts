import Phaser from 'phaser';

const { defaultConfig } = Phaser.Renderer.WebGL.RenderNodes.BatchHandlerQuad.prototype as unknown as {
  defaultConfig: { shaderAdditions: object[] };
};

/**
 * The tint mode of glows and sparks: they only add light to what lies below. The blend mode ADD looks the same, but
 * every change of the blend mode is a draw call more, before and after.
 */
export const LIGHT = 9 as Phaser.TintModes;

defaultConfig.shaderAdditions.push({
  name: 'Light',
  additions: {
    fragmentProcess: `if (outTintEffect.a > ${LIGHT}.0 - 0.5) fragColor = vec4(fragColor.rgb * outTint.bgr, 0.0);`,
  },
});
