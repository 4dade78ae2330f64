import type { Area } from './area';

/** A disk on which nothing has been kept. */
export const files: Area = ({ objects }) => {
  class Entry extends objects.SharedObject {
    exists = false;

    constructor(readonly uri: string) {
      super();
    }
    validatePath() {}
    create() {}
  }
  class FileSystemFile extends Entry {}
  class FileSystemDirectory extends Entry {
    listAsRecords() {
      return [];
    }
  }
  return {
    expo: {
      FileSystem: {
        documentDirectory: 'file:///files/',
        cacheDirectory: 'file:///cache/',
        bundleDirectory: 'asset:///',
        FileSystemFile,
        FileSystemDirectory,
      },
    },
  };
};
