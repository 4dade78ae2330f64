import { type PendingCoachSend, restorePendingSends } from './pendingSendsStore';

const send = (clientUuid: string, more?: Partial<PendingCoachSend>): PendingCoachSend => ({
  clientUuid,
  text: clientUuid,
  attachments: [],
  media: [],
  status: 'sending',
  ...more,
});

it('brings back what was being sent as failed, and only what can be sent again', () => {
  const refused = send('refused', { status: 'failed', failure: 'refused', refusalMessage: 'No' });
  const restored = restorePendingSends({
    byConversation: { coaching: [send('sent'), refused, send('lost')], empty: [send('gone')] },
    payloads: {
      coaching: { sent: send('sent'), refused: send('refused'), orphan: send('orphan') },
    },
  });
  expect(restored).toEqual({
    byConversation: {
      coaching: [send('sent', { status: 'failed', failure: 'network' }), refused],
    },
    payloads: { coaching: { sent: send('sent'), refused: send('refused') } },
  });
});
