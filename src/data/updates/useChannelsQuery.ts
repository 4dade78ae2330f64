import { useQuery } from '@tanstack/react-query';
import { channelsQuery } from './channels';

export const useChannelsQuery = () => useQuery(channelsQuery);
