import { Directory, File, Paths } from 'expo-file-system';
import { isIOS } from '@/platform/platformFacts';
import {
  addressIn,
  documentOfTree,
  isInside,
  nameOf,
  strictAddress,
  withoutSlash,
} from './address';
import { freeName } from './freeName';
import type { Files } from './types';

export type { DownloadOptions, FileEntry, Files } from './types';

const CACHE = withoutSlash(Paths.cache.uri);

export const files: Files = {
  cacheDirectory: CACHE,
  documentDirectory: withoutSlash(Paths.document.uri),
  isCached: (uri) => isInside(CACHE, uri),
  addressIn,
  exists: (uri) => new File(uri).exists || new Directory(uri).exists,
  size: (uri) => {
    const file = new File(uri);
    return file.exists ? file.size : null;
  },
  modifiedAt: (uri) => {
    const file = new File(uri);
    return file.exists ? file.lastModified : null;
  },
  list: (directory) =>
    new Directory(directory).list().map((entry) => {
      const uri = withoutSlash(entry.uri);
      return { uri, name: nameOf(uri), isDirectory: entry instanceof Directory };
    }),
  makeDirectory: (uri) => new Directory(uri).create({ intermediates: true, idempotent: true }),
  remove: (uri) => {
    const directory = new Directory(uri);
    if (directory.exists) directory.delete();
    else new File(uri).delete();
  },
  moveFile: (from, to) => new File(from).moveSync(new File(to)),
  copyFile: (from, to) => new File(from).copy(new File(to)),
  writeText: (uri, text) => new File(uri).write(text),
  writeBytes: (uri, bytes) => new File(uri).write(bytes),
  writeBase64: (uri, content) => new File(uri).write(content, { encoding: 'base64' }),
  readText: (uri) => new File(uri).text(),
  readBytes: (uri) => new File(uri).bytes(),
  readBase64: (uri) => new File(uri).base64(),
  displayAddress: (uri) => uri,
  download: async (address, to, { signal, onProgress } = {}) => {
    await File.downloadFileAsync(strictAddress(address), new File(to), {
      idempotent: true,
      signal,
      onProgress:
        onProgress && (({ bytesWritten, totalBytes }) => onProgress(bytesWritten, totalBytes)),
    });
  },
  pickDirectory: async (initialUri) => {
    const folder = await Directory.pickDirectoryAsync(initialUri && documentOfTree(initialUri));
    return withoutSlash(folder.uri);
  },
  createIn(directory, name, mediaType) {
    // Android finds another name by itself.
    const isTaken = (taken: string) => isIOS && new File(addressIn(directory, taken)).exists;
    return new Directory(directory).createFile(freeName(name, isTaken), mediaType).uri;
  },
};
