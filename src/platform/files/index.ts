import { Directory, File, Paths } from 'expo-file-system';
import type { Files } from './types';

export type { DownloadOptions, FileEntry, Files } from './types';

const withoutSlash = (uri: string) => uri.replace(/\/+$/, '');

const entryAt = (uri: string) => (Paths.info(uri).isDirectory ? new Directory(uri) : new File(uri));

export const files: Files = {
  cacheDirectory: withoutSlash(Paths.cache.uri),
  exists: (uri) => Paths.info(uri).exists,
  size: (uri) => {
    const { exists, size } = new File(uri).info();
    return exists ? (size ?? null) : null;
  },
  modifiedAt: (uri) => new File(uri).lastModified,
  list: (directory) =>
    new Directory(directory).list().map((entry) => ({
      uri: withoutSlash(entry.uri),
      name: entry.name,
      isDirectory: entry instanceof Directory,
    })),
  makeDirectory: (uri) => new Directory(uri).create({ intermediates: true, idempotent: true }),
  remove: (uri) => entryAt(uri).delete(),
  move: (from, to) => entryAt(from).moveSync(new File(to)),
  copy: (from, to) => entryAt(from).copySync(new File(to)),
  writeText: (uri, text) => new File(uri).write(text),
  writeBytes: (uri, bytes) => new File(uri).write(bytes),
  readText: (uri) => new File(uri).text(),
  readBytes: (uri) => new File(uri).bytes(),
  readBase64: (uri) => new File(uri).base64(),
  displayAddress: (uri) => uri,
  download: async (address, to, { signal, onProgress } = {}) => {
    await File.downloadFileAsync(address, new File(to), {
      idempotent: true,
      signal,
      onProgress:
        onProgress && (({ bytesWritten, totalBytes }) => onProgress(bytesWritten, totalBytes)),
    });
  },
  pickDirectory: async (initialUri) => (await Directory.pickDirectoryAsync(initialUri)).uri,
  createIn: (directory, name, mediaType) =>
    new Directory(directory).createFile(name, mediaType).uri,
};
