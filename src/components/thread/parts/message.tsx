import { createContext, use, useMemo } from 'react';
import { View, type ViewProps } from 'react-native';
import { cn } from '@/components/ui/cn';
import { useTranslation } from '@/localization';

/** The student, a human tutor or coach, or Vyo. */
export type MessageRole = 'sender' | 'recipient' | 'ai';

type MessageFrame = { role: MessageRole; status?: 'failed' };

const MessageContext = createContext<MessageFrame>({ role: 'recipient' });

export function useMessageRoleLabel(role: MessageRole): string {
  const { t } = useTranslation();
  return t(`v3.a11y.message.${role}`);
}

type MessageProps = ViewProps & { from: MessageRole; status?: 'failed' };

/** One message's column, on the side of the one who sent it. */
export function Message({ from, status, className, ...props }: MessageProps) {
  const frame = useMemo(() => ({ role: from, status }), [from, status]);
  return (
    <MessageContext value={frame}>
      <View
        className={cn(
          'w-full',
          from === 'sender' ? 'items-end gap-1.5 self-end' : 'items-start gap-2',
          className,
        )}
        {...props}
      />
    </MessageContext>
  );
}

/** A bubble, or the full width for Vyo's answers. */
export function MessageContent({ className, ...props }: ViewProps) {
  const { role, status } = use(MessageContext);
  return (
    <View
      className={cn(
        'min-w-0 shrink gap-2',
        role === 'ai' ? 'w-full' : 'max-w-[76%] overflow-hidden rounded-xl px-4 py-2.5',
        role === 'sender' && 'bg-primary-subtle self-end',
        role === 'recipient' && 'bg-secondary',
        status === 'failed' && 'opacity-55',
        className,
      )}
      {...props}
    />
  );
}

/** Lets screen readers move from message to message. */
export function MessageRoleHeading() {
  const label = useMessageRoleLabel(use(MessageContext).role);
  return (
    <View
      accessible
      role="heading"
      aria-label={label}
      className="pointer-events-none absolute top-0 left-0 size-px overflow-hidden"
    />
  );
}
