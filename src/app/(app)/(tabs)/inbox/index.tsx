import { screen } from '@/screens/Conversations';

export default screen('FoldingInboxRoot');
