import { screen } from '@/screens/Photo';

export default screen('PhotoViewerScreen');
