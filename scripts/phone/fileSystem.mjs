// The phone's own files, as far as the app uses them.
import { Buffer } from 'node:buffer';
import { get } from './line.mjs';

/** What the system's downloads take for an address: they read it by Java's rules, which are stricter than a browser's. */
const JAVA_ADDRESS = /^([\w!#$&'()*+,./:;=?@~[\]-]|%[\da-f]{2})+$/i;

/** `files` has their bytes by address, and outlives the app. */
export function fileSystem(SharedObject, files) {
  class FileSystemFile extends SharedObject {
    constructor(uri) {
      super();
      this.uri = uri;
    }
    validatePath() {}
    get exists() {
      return this.uri in files;
    }
    get size() {
      return files[this.uri]?.length ?? null;
    }
    get contentUri() {
      return this.uri.replace('file:', 'content:');
    }
    create({ overwrite } = {}) {
      if (this.exists && !overwrite) throw new Error('it already exists');
      files[this.uri] = Buffer.alloc(0);
    }
    write(content, { encoding } = {}) {
      files[this.uri] = Buffer.from(content, typeof content === 'string' ? encoding : undefined);
    }
    open() {
      const { uri, size } = this;
      return { size, readBytes: length => new Uint8Array(files[uri].subarray(0, length)), close() {} };
    }
    moveSync(to) {
      files[to.uri] = files[this.uri];
      this.delete();
      this.uri = to.uri;
    }
    delete() {
      if (!this.exists) throw new Error('it does not exist');
      delete files[this.uri];
    }
  }
  class FileSystemDirectory extends SharedObject {
    constructor(uri) {
      super();
      this.uri = uri;
    }
    validatePath() {}
    get exists() {
      return Object.keys(files).some(uri => uri.startsWith(this.uri));
    }
    listAsRecords = () =>
      Object.keys(files)
        .filter(uri => uri.startsWith(this.uri))
        .map(uri => ({ uri, isDirectory: false }));
  }

  /** A body that breaks off rejects, and leaves what has come. */
  const download = async (address, to, seconds) => {
    if (!JAVA_ADDRESS.test(address)) throw new Error(`Illegal character in ${address}`);
    const reply = await get(address, seconds);
    if (!reply.isGood) throw new Error(`Unable to download a file: HTTP ${reply.status}`);
    files[to.uri] = Buffer.alloc(0);
    for await (const piece of reply.pieces()) files[to.uri] = Buffer.concat([files[to.uri], piece]);
    return to.uri;
  };
  class FileSystemDownloadTask extends SharedObject {
    start = (address, to) => download(address, to, 60);
    cancel() {}
  }

  return {
    documentDirectory: 'file:///data/app/files/',
    cacheDirectory: 'file:///data/app/cache/',
    availableDiskSpace: 4e9,
    FileSystemFile,
    FileSystemDirectory,
    FileSystemDownloadTask,
    downloadFileAsync: (address, to) => download(address, to, 10),
  };
}
