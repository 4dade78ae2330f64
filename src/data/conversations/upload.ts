import { apiPost } from '@/api/client';
import { API_BASE_URL_VYO } from '@/api/config';
import { abortError, type FormTransfer, sendForm } from '@/platform/transport';
import { Logger } from '@/utils/logger';

type PresignedPost = { url: string; fields: Record<string, string> };

export type PresignedUpload = {
  /** The name under which the API knows the file afterwards. */
  s3_key: string;
  presigned_post: PresignedPost;
};

/** An upload under way; aborted, its promise fails with an error named "AbortError". */
export type UploadHandle<T> = { promise: Promise<T>; abort: () => void };

export type OnPercent = (percent: number) => void;

/** Every file needs a key of its own, even beside another of the same name. */
export function requestPresignedUrl(fileName: string): Promise<PresignedUpload> {
  const body = { file_name: fileName };
  return apiPost(`${API_BASE_URL_VYO}/media`, body, undefined, { share: false });
}

async function checkStored(response: FormTransfer['response']): Promise<void> {
  const { status, body } = await response.catch((error: Error) => {
    throw error.name === 'AbortError' ? error : new Error('Network error during S3 upload');
  });
  if (status >= 200 && status < 300) return;
  Logger.error('S3 Upload Error (XHR):', { status, body });
  throw new Error(`S3 upload failed: ${status}`);
}

/** Sends a local file straight to the object store. */
export function uploadToS3WithProgress(
  { url, fields }: PresignedPost,
  uri: string,
  name: string,
  type: string,
  onPercent?: OnPercent,
): UploadHandle<void> {
  const { response, abort } = sendForm({
    url,
    headers: { Accept: 'application/json, text/plain, */*' },
    fields,
    file: { uri, name, type },
    onProgress: (sent, total) => onPercent?.(Math.round((sent / total) * 100)),
  });
  return { promise: checkStored(response), abort };
}

/** Stores local files, each at the address that an API signs for it. */
export const uploaderWith =
  (requestUrl: (name: string, type: string) => Promise<PresignedUpload>) =>
  (
    uri: string,
    name: string,
    type: string,
    onPercent?: OnPercent,
  ): UploadHandle<{ s3_key: string }> => {
    let isAborted = false;
    let upload: UploadHandle<void> | undefined;

    async function run() {
      const { s3_key, presigned_post } = await requestUrl(name, type);
      if (isAborted) throw abortError();
      upload = uploadToS3WithProgress(presigned_post, uri, name, type, onPercent);
      await upload.promise;
      return { s3_key };
    }

    return {
      promise: run(),
      abort: () => {
        isAborted = true;
        upload?.abort();
      },
    };
  };

/** Gives the key by which the tutor's API knows the file. */
export const uploadFileWithProgress = uploaderWith(requestPresignedUrl);
