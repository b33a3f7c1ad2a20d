import type { HandlingService } from '../../../api/pricing/handlingServices';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { joined } from '../../../desk-kit/words';

function priceWords({ enabled, fee }: HandlingService) {
  if (!enabled) return 'off';
  return fee ? `UGX ${fee}` : 'ON, PRICE MISSING';
}

export const serviceWords = (service: HandlingService): string =>
  joined(
    `${service.label} (${service.code}) v${service.version}${service.effective_to ? ' (ended)' : ''}: ${priceWords(service)}`,
    `for ${service.trigger_flags.join(', ')}`,
    service.vehicle_type ? vehicleLabel(service.vehicle_type, String) : 'every vehicle',
    service.reason,
  );
