import { useQuery } from '@tanstack/react-query';
import { InlineAlert } from '@vemora/ui';
import { workerHealth } from '../queries';
import { healthNotice } from './healthNotice';

/** Says when the service's timers can't be relied on. The last answer counts until a newer one comes. */
export function HealthStrip() {
  const { data } = useQuery(workerHealth);
  const notice = data && healthNotice(data);
  return notice && <InlineAlert tone={notice.tone}>{notice.text}</InlineAlert>;
}
