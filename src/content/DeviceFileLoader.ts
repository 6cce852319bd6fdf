import Phaser from 'phaser';
import type { FileManager } from './FileManager';

type File = Phaser.Loader.File;

/** The engine's loader, over the files on the device instead of the package's. */
export class DeviceFileLoader extends Phaser.Loader.LoaderPlugin {
  constructor(
    scene: Phaser.Scene,
    private readonly fileManager: FileManager,
  ) {
    super(scene);
  }

  override addFile(files: File | File[]) {
    for (const file of [files].flat()) file.load = () => void this.read(file);
    super.addFile(files);
  }

  private async read(file: File) {
    file.state = Phaser.Loader.FILE_LOADING;
    try {
      file.xhrLoader = (await this.readAs(String(file.url), file.xhrSettings.responseType)) as XMLHttpRequest;
      file.state = Phaser.Loader.FILE_LOADED;
      this.nextFile(file, true);
    } catch {
      this.nextFile(file, false); // the file manager has said why
    }
  }

  /** The answer that the engine would have got from a server. */
  private async readAs(address: string, type?: XMLHttpRequestResponseType) {
    if (type !== 'blob' && type !== 'arraybuffer')
      return { responseText: (await this.fileManager.getFileData(address, true)).data };
    const { data, file_type } = await this.fileManager.getFileData(address);
    return { response: type === 'blob' ? new Blob([data], { type: file_type }) : data };
  }
}
