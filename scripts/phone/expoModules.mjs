// The phone's side of Expo's packages: what each native module is called and offers is read from its own sources, so that
// whatever isn't part of the app is missing here too. Those that the tests rely on are given a working form.
import { Buffer } from 'node:buffer';
import { createHash, randomUUID, webcrypto } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import initSqlJs from 'sql.js';
import { fileSystem } from './fileSystem.mjs';
import { get } from './line.mjs';

class EventEmitter {
  listeners = {};
  addListener(event, listener) {
    (this.listeners[event] ??= new Set()).add(listener);
    return { remove: () => this.listeners[event].delete(listener) };
  }
  removeListeners() {}
  emit(event, ...args) {
    for (const listener of [...(this.listeners[event] ?? [])]) listener(...args);
  }
}
class NativeModule extends EventEmitter {}
class SharedObject extends EventEmitter {
  release() {}
}
export const baseClasses = { EventEmitter, NativeModule, SharedObject, SharedRef: SharedObject };

function* kotlinFiles(folder) {
  for (const entry of existsSync(folder) ? readdirSync(folder, { withFileTypes: true }) : []) {
    if (entry.isDirectory()) yield* kotlinFiles(`${folder}/${entry.name}`);
    else if (entry.name.endsWith('.kt')) yield readFileSync(`${folder}/${entry.name}`, 'utf8');
  }
}

/** Every installed module by name, with stand-ins that do nothing. */
function installedModules() {
  const packages = ['node_modules', 'node_modules/@expo', 'modules'].flatMap(folder =>
    readdirSync(folder)
      .filter(name => folder !== 'node_modules' || name.startsWith('expo'))
      .map(name => `${folder}/${name}`),
  );
  const modules = {};
  for (const source of packages.flatMap(folder => [...kotlinFiles(`${folder}/android/src/main`)])) {
    const [, quoted, constant] = /\bName\((?:"(\w+)"|(\w+))\)/.exec(source) ?? [];
    const name = quoted ?? new RegExp(`val ${constant} = "(\\w+)"`).exec(source)?.[1];
    if (!name) continue;
    // Which function belongs to which class doesn't matter for what does nothing.
    const functions = {};
    for (const [, isAsync, member] of source.matchAll(/\b(Async)?Function(?:<[^(]*>)?\("(\w+)"/g)) {
      functions[member] = isAsync ? async () => null : () => null;
    }
    const module = (modules[name] = Object.assign(new NativeModule(), functions, { __expo_module_name__: name }));
    for (const [, className] of source.matchAll(/\bClass\("?(\w+)/g)) {
      module[className] = class extends SharedObject {};
      Object.assign(module[className].prototype, functions);
    }
  }
  return modules;
}

/** Databases that open only with the key that they were made with, kept in `files` when the app ends. */
async function sqlite(files) {
  const SQL = await initSqlJs();
  class NativeDatabase extends SharedObject {
    constructor(path) {
      super();
      this.path = path;
      this.file = files[path] ??= {};
      this.file.database ??= new SQL.Database();
      this.file.opened = (this.file.opened ?? 0) + 1;
    }
    async initAsync() {}
    async execAsync(sql) {
      const [, key] = /PRAGMA key = "([^"]*)"/.exec(sql) ?? [];
      if (key && (this.file.key ??= key) !== key) throw new Error('file is not a database');
      this.file.database.exec(sql.replace(/PRAGMA [^;]*;/g, ''));
    }
    async prepareAsync(statement, sql) {
      statement.prepared = this.file.database.prepare(sql);
    }
    async closeAsync() {
      this.file.opened -= 1;
    }
  }
  class NativeStatement extends SharedObject {
    async runAsync({ file: { database } }, values) {
      this.prepared.bind(Object.values(values));
      this.hasRow = this.prepared.step();
      const lastInsertRowId = database.exec('SELECT last_insert_rowid()')[0].values[0][0];
      return { changes: database.getRowsModified(), lastInsertRowId, firstRowValues: this.hasRow ? this.prepared.get() : [] };
    }
    async getAllAsync() {
      const rows = [];
      while (this.hasRow && this.prepared.step()) rows.push(this.prepared.get());
      return rows;
    }
    async getColumnNamesAsync() {
      return this.prepared.getColumnNames();
    }
    async finalizeAsync() {
      this.prepared.free();
    }
  }
  return {
    defaultDatabaseDirectory: '/data/app/files/SQLite',
    NativeDatabase,
    NativeStatement,
    async deleteDatabaseAsync(path) {
      if (files[path]?.opened) throw new Error(`Unable to delete database '${path}' that is currently open.`);
      if (!files[path]) throw new Error(`Database '${path}' not found`);
      delete files[path];
    },
  };
}

/** A reply's bytes. As on Android, a body that breaks off ends without an error. */
async function bodyOf(reply) {
  const pieces = [];
  try {
    for await (const piece of reply.body ?? []) pieces.push(piece);
  } catch {
    // What has come is all that the app hears of.
  }
  return Buffer.concat(pieces);
}

/** The native half of the phone's `fetch`. */
function requests(phone) {
  class NativeResponse extends SharedObject {
    get _rawHeaders() {
      return [...this.reply.headers];
    }
    get status() {
      return this.reply.status;
    }
    get url() {
      return this.reply.url;
    }
    text = async () => (await bodyOf(this.reply)).toString();
    arrayBuffer = async () => new Uint8Array(await bodyOf(this.reply)).buffer;
  }
  class NativeRequest extends SharedObject {
    constructor(response) {
      super();
      this.response = response;
    }
    async start(url, { method, headers }, body) {
      if (!phone.isOnline) throw new Error('Unable to resolve host');
      this.response.reply = await fetch(url, { method, headers, body });
    }
    cancel() {}
  }
  return { NativeRequest, NativeResponse };
}

/** Plays a file, or what a server begins to send within ten seconds. */
const audioPlayer = files =>
  class AudioPlayer extends SharedObject {
    constructor({ uri }) {
      super();
      const isThere = uri.startsWith('file:') ? Promise.resolve(uri.split('?')[0] in files) : get(uri, 10).then(({ isGood }) => isGood);
      const tell = status => this.emit('playbackStatusUpdate', status);
      isThere.catch(() => false).then(isLoaded => tell(isLoaded ? { isLoaded, duration: 7 } : { error: 'Source error' }));
    }
    play() {}
    pause() {}
    remove() {}
  };

/** What the app finds at `expo.modules`. `storage` outlives the app; `browse` is the browser that it opens. */
export async function expoModules(phone, config, storage, browse) {
  const working = {
    ExponentConstants: { executionEnvironment: 'standalone', manifest: JSON.stringify(config) },
    ExpoApplication: { nativeApplicationVersion: config.version, applicationId: config.android.package },
    ExpoSQLite: await sqlite(storage.files),
    ExpoSecureStore: {
      getValueWithKeyAsync: async name => storage.secrets[name] ?? null,
      setValueWithKeyAsync: async (value, name) => void (storage.secrets[name] = value),
    },
    ExpoFetchModule: requests(phone),
    ExpoNetwork: { getNetworkStateAsync: async () => ({ isConnected: phone.isOnline }) },
    ExpoWebBrowser: {
      openBrowserAsync: async address => {
        void browse(address);
        return { type: 'opened' };
      },
    },
    ExpoCrypto: {
      getRandomValues: array => webcrypto.getRandomValues(array),
      digestStringAsync: async (_, text, { encoding }) => createHash('sha256').update(text).digest(encoding),
    },
    ExpoAudio: { AudioPlayer: audioPlayer(storage.documents) },
    ExpoFontLoader: { getLoadedFonts: () => [] },
    ExpoAsset: { downloadAsync: async address => address },
    FileSystem: fileSystem(SharedObject, storage.documents),
    // Android keeps the message that has started the app, and starts it anew with the same one.
    ExpoNotificationsEmitter: { getLastNotificationResponse: () => storage.startedBy },
    ExpoSplashScreen: { hide: () => void (phone.splashIsShown = false) },
  };
  const modules = installedModules();
  for (const [name, members] of Object.entries(working)) Object.assign(modules[name], members);
  return { modules, uuidv4: randomUUID };
}
