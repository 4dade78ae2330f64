export {
  abortError,
  type FormRequest,
  type FormTransfer,
  sendForm,
} from './form';
export type { LocalFile } from './localFile';
export {
  networkFailure,
  type TransportRequest,
  type TransportResponse,
  transport,
} from './transport';
