// Everything that bends the engine itself. Game, tests and gallery import this first: some of it must be there before
// the renderer builds its programs.
import './chineseLines';
import './clock';
import './lightContainers';
import './lightTint';
import './lostGraphics';
import './quickMeshes';
import './restingTextures';
import './shaderVariants';
import './steadyTextures';
