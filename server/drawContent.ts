import { spawn } from 'node:child_process';

/**
 * Draws what is still missing of the content, while the server is at work. Gives a way to stop; however the server ends,
 * the drawing ends with it.
 */
export function drawContent(): () => void {
  const workshop = ['--import', 'tsx', 'art/workshop/build.ts', 'content', '--patient'];
  const drawing = spawn(process.execPath, workshop, { stdio: ['ignore', 'ignore', 'inherit', 'ipc'] });
  drawing.once('error', error => console.error('[Content] -', error));
  drawing.once('exit', code => code === 0 && console.log('All chapters are drawn, and on offer within a minute.'));
  return () => drawing.kill();
}
