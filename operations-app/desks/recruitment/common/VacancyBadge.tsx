import { Badge } from '@vemora/ui';
import type { VacancyStatus } from '../../../api/recruitment/recruitmentRecords';
import { VACANCY_STATUS } from './recruitmentWords';

export function VacancyBadge({ status }: { status: string }) {
  const known = VACANCY_STATUS[status as VacancyStatus];
  return <Badge tone={known?.tone ?? 'neutral'}>{known?.label ?? status}</Badge>;
}
