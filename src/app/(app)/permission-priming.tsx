export { PermissionPrimingSheet as default } from '@/screens/Permissions/permissionPrimingSheet';
