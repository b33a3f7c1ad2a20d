import { encodeUriValue } from '@vemora/ui';

/** Which channel brought an applicant. */
export interface CampaignLabels {
  source: string;
  medium: string;
  campaign: string;
}

const LABEL = /^[\w.-]{1,60}$/;

/** The address with the labels, as they were typed; nothing while one of them can't stand in it. */
export function campaignLink(
  url: string,
  { source, medium, campaign }: CampaignLabels,
  content?: string,
): string | undefined {
  if (![source, medium, campaign].every((label) => LABEL.test(label))) return undefined;
  const labels = `?utm_source=${source}&utm_medium=${medium}&utm_campaign=${campaign}`;
  return `${url}${labels}${content ? `&utm_content=${encodeUriValue(content)}` : ''}`;
}
