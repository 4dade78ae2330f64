export { PermissionPrimingSheet as default } from '@/shell/permissions/permissionPrimingSheet';
