import { useEffect, useMemo } from 'react';
import { minLength, pipe } from 'valibot';
import { tServer, useLocaleStore, useTranslation } from '@/localization';
import { captureMessage } from '@/utils/crashReporting';
import { listOf, readAs, requiredText, shape, text } from '@/utils/shape';
import { useAuthenticatedConfigs } from '../configuration/useAuthenticatedConfigs';
import { DEFAULT_AGENT, vyoAgentDestination } from './agents';

const agentList = listOf(
  shape({
    agent_identifier: pipe(requiredText(), minLength(1)),
    /** A key of the server's texts. */
    label_key: text,
    /** A short glyph, such as an emoji. */
    icon: text,
  }),
);

export type VyoAgentConfig = ReturnType<typeof readAgents>[number];

const readAgents = (value: unknown) => readAs(agentList, value);

const reported = new Set<string>();

/** The server offers an agent that this version of the app can't start. */
function reportUnsupported(agent: string): void {
  if (agent === DEFAULT_AGENT || vyoAgentDestination(agent) || reported.has(agent)) return;
  reported.add(agent);
  const message = 'vyo.agent_unsupported';
  const tags = { agent_identifier: agent };
  captureMessage(message, { level: 'warning', fingerprint: [message, agent], tags });
}

export function resetUnsupportedAgentReports(): void {
  reported.clear();
}

/** The ways to begin with Vyo that the student's country offers, in the server's order. */
export function useVyoAgents({ includeChat = false } = {}) {
  const { t } = useTranslation();
  const country = useLocaleStore((state) => state.countryIsoCode);
  const { data, isLoading } = useAuthenticatedConfigs(country);
  const offered = data?.configs?.VYO_AVAILABLE_AGENTS;
  const agents = useMemo(() => readAgents(offered), [offered]);

  useEffect(() => {
    if (includeChat) return;
    for (const agent of agents) reportUnsupported(agent.agent_identifier);
  }, [agents, includeChat]);

  return {
    agents: agents.filter(
      ({ agent_identifier: agent }) => includeChat || vyoAgentDestination(agent) !== null,
    ),
    isLoading,
    getAgentLabel: ({ agent_identifier: agent, label_key: key }: VyoAgentConfig): string =>
      key ? tServer(t, key, agent) : agent,
  };
}
