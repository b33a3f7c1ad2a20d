import type { FeeBreakdown, FeePreview } from '../../../api/pricing/feePreview';
import { vehicleLabel } from '../../../desk-kit/trade/vehicles';
import { orDash } from '../../../desk-kit/words';

const inBrackets = (words: string) => (words ? ` (${words})` : '');

/** What the fee is made up of, a line each. Every figure is the service's own. */
export const feeLines = (fee: FeeBreakdown): string[] => {
  const services = (fee.handlingServices ?? []).map((one) => `${one.label} ${one.fee}`).join(', ');
  return [
    `Vehicle base fee: UGX ${fee.vehicleBaseFee}`,
    `Included distance: ${fee.includedKm} km`,
    `Actual road distance: ${fee.actualRoadKm} km`,
    `Chargeable distance: ${fee.chargeableKm} km (${fee.distancePricing})`,
    `Distance charge: UGX ${fee.distanceCharge}`,
    `Weight surcharge: UGX ${orDash(fee.weightSurcharge)}`,
    `Special handling charges: UGX ${orDash(fee.specialHandling)}${inBrackets(services)}`,
    `Night surcharge: UGX ${orDash(fee.nightSurcharge)}`,
    `Total before rounding: UGX ${fee.totalBeforeRounding}`,
  ];
};

export const missingRates = (missing: FeePreview['missing']): string =>
  missing
    .map(
      ({ legKind, vehicleType }) =>
        legKind + inBrackets(vehicleType ? vehicleLabel(vehicleType, String) : ''),
    )
    .join(', ');
