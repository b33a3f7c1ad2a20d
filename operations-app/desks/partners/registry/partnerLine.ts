import type { PartnerKind, PartnerRow } from '../../../api/partners/partners';
import { pudoTypeLabel } from '../../../desk-kit/trade/collectionPoints';
import { partnerStateLabel } from '../../../desk-kit/trade/partners';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { joined, orDash } from '../../../desk-kit/words';

const isCounted = (count: number | null | undefined): count is number =>
  count !== undefined && count !== null;

/** The state of a row's account, and how it is written. */
export function rowState(kind: PartnerKind, { status, account }: PartnerRow) {
  const code = status ?? account ?? '';
  if (kind === 'merchants') return { code, label: code };
  return { code, label: partnerStateLabel((kind === 'riders' ? account : status) ?? code) };
}

/** What the list tells of a partner, below the name. */
export function partnerLine(kind: PartnerKind, row: PartnerRow, windowDays: number): string {
  const { order_lines_window: lines, active_deliveries: deliveries, capacity } = row;
  return joined(
    row.city?.name ?? '—',
    row.ward?.name,
    isCounted(lines) && `order lines (${windowDays}d): ${lines}`,
    isCounted(lines) && `open disputes: ${orDash(row.open_dispute_lines)}`,
    kind === 'riders' && row.vehicle && vehicleLabel(row.vehicle),
    kind === 'riders' && row.phone,
    isCounted(deliveries) && `active deliveries: ${deliveries}`,
    ...(kind !== 'nodes'
      ? []
      : [
          pudoTypeLabel(row.node_type),
          `${orDash(row.current)} parcels held`,
          `capacity ${capacity ?? 'not recorded'}`,
        ]),
  );
}
