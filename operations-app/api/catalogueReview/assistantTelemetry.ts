import { get } from '../request';

/** How the assistant was used in the last 30 days. */
export interface AssistantTelemetry {
  /** What became of the actions that it offered. */
  proposal_funnel: {
    built: number;
    shown: number;
    tapped: number;
    succeeded: number;
    failed: number;
  };
  model_usage: { calls: number; cost_estimate_usd?: string | number | null };
  failed_tools: { tool: string; failures: number }[];
}

export const getAssistantTelemetry = () =>
  get<AssistantTelemetry>('/operations/assistant-telemetry?days=30');
