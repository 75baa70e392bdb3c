// The phone's own files, as far as the app uses them.
import { Buffer } from 'node:buffer';

/** What the system's downloads take for an address: they read it by Java's rules, which are stricter than a browser's. */
const JAVA_ADDRESS = /^([\w!#$&'()*+,./:;=?@~[\]-]|%[\da-f]{2})+$/i;

const coded = (code, message) => Object.assign(new Error(message), { code });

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

  return {
    documentDirectory: 'file:///data/app/files/',
    cacheDirectory: 'file:///data/app/cache/',
    availableDiskSpace: 4e9,
    FileSystemFile,
    FileSystemDirectory,
    /** A body that breaks off rejects, and leaves what has come. */
    async downloadFileAsync(address, to, options) {
      if (!JAVA_ADDRESS.test(address)) throw new Error(`Illegal character in ${address}`);
      const reply = await fetch(address);
      if (!reply.ok) throw coded('ERR_UNABLE_TO_DOWNLOAD', `response has status: ${reply.status}`);
      if (to.exists && !options?.idempotent) throw new Error('Destination already exists');
      files[to.uri] = Buffer.alloc(0);
      for await (const piece of reply.body) files[to.uri] = Buffer.concat([files[to.uri], piece]);
      return to.uri;
    },
  };
}
