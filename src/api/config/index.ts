export { getDeviceId } from './deviceId';
export { buildClientName, getDefaultHeaders, getDeviceHeaders } from './headers';
export {
  API_BASE_URL,
  API_BASE_URL_V2,
  API_BASE_URL_VYO,
  AUTH_BASE_URL,
  applyApiOriginOverride,
  VYO_SOCKET_URL,
} from './origins';
export {
  QUERY_CONFIG,
  RETRY_CONFIG,
  RETRY_CONFIG_404_AWARE,
  RETRY_OFFLINE_PARK_ONLY,
  retryDelay,
} from './queryPolicies';
export { AUTH_REQUEST_TIMEOUT, REQUEST_TIMEOUT } from './timeouts';
