/** The device's folder for downloaded content. Nothing is downloaded yet. */
export class FileManager {
  readonly dataFolder = '';
}
