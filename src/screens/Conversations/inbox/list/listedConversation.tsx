export { ListedRow as ListedConversation } from './listedRow';
