import { spawn } from 'node:child_process';

/** Makes what is missing of one piece of content: drawings wait until a game first asks for them. */
export function drawContent(place: string): Promise<void> {
  const workshop = ['--import', 'tsx', 'art/workshop/build.ts', `content/${place}/`];
  return new Promise((resolve, reject) => {
    spawn(process.execPath, workshop, { stdio: ['ignore', 'ignore', 'inherit'] })
      .once('error', reject)
      .once('exit', code => (code ? reject(new Error(`${place} could not be drawn.`)) : resolve()));
  });
}
