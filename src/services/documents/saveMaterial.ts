import { files } from '@/platform/files';
import { removeQuietly } from '@/platform/files/removeQuietly';
import { STUDENT_FOLDER } from '@/platform/files/studentFiles';
import { extensionOf } from '@/utils/fileNames';
import { appStorage } from '@/utils/storage';
import {
  classifyDownloadError,
  DocumentDownloadError,
  EMPTY_DOWNLOAD_MESSAGE,
} from './documentDownloadError';
import { downloadDocument } from './downloadDocument';
import { type MaterialKind, materialFileName } from './materialFileName';
import { reportSaveFailure, type SaveStage } from './reportSaveFailure';

export interface SaveOptions {
  url: string;
  title: string;
  kind: MaterialKind;
  /** Heeded until the folder picker opens. */
  signal?: AbortSignal;
}

const WORK = files.addressIn(STUDENT_FOLDER, 'material-share');
const LAST_FOLDER_KEY = 'materialDownload.lastFolderUri';

/**
 * Puts a material into a folder that the student picks; "dismissed" when they pick none. Rejects
 * with a `DocumentDownloadError`.
 */
export async function saveMaterial(options: SaveOptions): Promise<'saved' | 'dismissed'> {
  const { url, title, kind, signal } = options;
  const stopIfLeft = () => {
    if (signal?.aborted) throw new DocumentDownloadError('cancelled');
  };
  stopIfLeft();

  const isPdf = kind === 'pdf' || extensionOf(url) === 'pdf';
  let stage: SaveStage = 'fetch';
  try {
    return await withWorkingCopy(async (copy) => {
      if (isPdf) {
        const { fileUri } = await downloadDocument(url, { signal });
        stage = 'write';
        // The student may take minutes to pick a folder, and the cache may be swept meanwhile.
        await files.copyFile(fileUri, copy);
      } else {
        await files.download(url, copy, { signal });
        if (!files.size(copy)) throw new DocumentDownloadError('io', EMPTY_DOWNLOAD_MESSAGE);
      }
      stopIfLeft();

      stage = 'picker';
      const folder = await pickFolder();
      if (!folder) return 'dismissed';

      stage = 'write';
      const mediaType = isPdf ? 'application/pdf' : 'application/octet-stream';
      await writeInto(folder, materialFileName(title, url, kind), mediaType, copy);
      appStorage.setItem(LAST_FOLDER_KEY, folder);
      return 'saved';
    });
  } catch (failure) {
    const error = await classifyDownloadError(failure);
    reportSaveFailure(error, stage, url);
    throw error;
  }
}

let savesRunning = 0;
let lastCopy = 0;

/** Two screens may save at once, so what an earlier run of the app left goes only when none does. */
async function withWorkingCopy<Result>(work: (copy: string) => Promise<Result>): Promise<Result> {
  if (savesRunning === 0) removeQuietly(WORK);
  files.makeDirectory(WORK);
  lastCopy += 1;
  const copy = files.addressIn(WORK, String(lastCopy));
  savesRunning += 1;
  try {
    return await work(copy);
  } finally {
    savesRunning -= 1;
    removeQuietly(copy);
  }
}

async function pickFolder(): Promise<string | undefined> {
  try {
    return await files.pickDirectory(appStorage.getItem(LAST_FOLDER_KEY) ?? undefined);
  } catch (failure) {
    if (isPickerCancelled(failure)) return undefined;
    throw failure;
  }
}

const isPickerCancelled = (failure: unknown) =>
  failure instanceof Error &&
  (('code' in failure && failure.code === 'ERR_PICKER_CANCELLED') ||
    /pick(er|ing) was cancelled/i.test(failure.message));

async function writeInto(folder: string, name: string, mediaType: string, copy: string) {
  const created = files.createIn(folder, name, mediaType);
  try {
    files.writeBytes(created, await files.readBytes(copy));
  } catch (failure) {
    removeQuietly(created);
    throw failure;
  }
}
