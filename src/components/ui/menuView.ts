export { MenuView, MenuView as default } from '@/platform/menu';
