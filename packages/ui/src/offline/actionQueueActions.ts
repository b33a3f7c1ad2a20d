import {
  isAllowedKind,
  OfflineActionNotQueueableError,
  type OfflineKind,
} from './actionQueueKinds';

export interface PosSaleLine {
  merchantProductId: string;
  quantity: number;
  unitPrice: string;
  expectedExtraPrice?: string;
  saleUnitPrice?: string;
  customization?: unknown;
}

/** What each kind of action carries. Amounts are decimal texts, times are ISO texts. */
export interface OfflineActionFields {
  SEND_CHAT_DRAFT: {
    draftId: string;
    text: string;
    context: { id: string; type: 'ORDER' | 'REFUND' } | null;
    conversationId?: string;
  };
  MARK_READ: { conversationId: string };
  SET_LOCAL_PREFERENCE: { key: string; value: string | number | boolean };
  HANDOFF_VERIFY: {
    orderId: string;
    pin: string;
    latitude: number;
    longitude: number;
    offlineCapturedAt: string;
  };
  PICKUP_SCAN: { fulfillmentGroupId: string; occurredAt: string };
  TELEMETRY_FLUSH: { throughSeq: number };
  PUDO_INTAKE_SCAN: {
    nodeKind: 'pudos' | 'stations';
    nodeId: string;
    legId: string;
    referenceCode: string;
    binCode: string | null;
    weightKg: number | null;
    scannedAt: string;
  };
  PUDO_COLLECTION_VERIFY: {
    nodeKind: 'pudos' | 'stations';
    nodeId: string;
    orderId: string;
    pin: string;
    latitude: number | null;
    longitude: number | null;
    offlineCapturedAt: string;
  };
  POS_SALE: {
    rapid?: boolean;
    clientRequestId: string;
    locationId: string | null;
    items: readonly PosSaleLine[];
    paymentMethod: 'CASH' | 'BANK';
    bankReference: string | null;
    discountAmount: string | null;
    capturedAt: string;
    sessionId?: string | null;
    cashReceived?: string | null;
    discountReason?: string | null;
    customerPhone?: string | null;
    saleMode?: 'RETAIL' | 'TAKEAWAY' | 'DINE_IN';
    tableLabel?: string | null;
    sendToKitchen?: boolean;
  };
}

export type OfflineActionOf<Kind extends OfflineKind> = Readonly<
  { kind: Kind } & OfflineActionFields[Kind]
>;
export type OfflineAction = { [Kind in OfflineKind]: OfflineActionOf<Kind> }[OfflineKind];

type Rule = (value: unknown) => boolean;
type Rules<Fields> = { readonly [Field in keyof Required<Fields>]: Rule };

const textOf =
  (least: number, most = Number.POSITIVE_INFINITY): Rule =>
  (value) =>
    typeof value === 'string' && value.length >= least && value.length <= most;
const like =
  (pattern: RegExp): Rule =>
  (value) =>
    typeof value === 'string' && pattern.test(value);
const oneOf =
  (...choices: string[]): Rule =>
  (value) =>
    choices.some((choice) => choice === value);
const numberFrom =
  (least: number, most: number): Rule =>
  (value) =>
    typeof value === 'number' && value >= least && value <= most;
const wholeFrom =
  (least: number): Rule =>
  (value) =>
    Number.isInteger(value) && Number(value) >= least;
const orNull =
  (rule: Rule): Rule =>
  (value) =>
    value === null || rule(value);
const orAbsent =
  (rule: Rule): Rule =>
  (value) =>
    value === undefined || rule(value);
/** A record that holds these fields, each by its rule, and no others. */
const recordOf =
  (rules: Readonly<Record<string, Rule>>): Rule =>
  (value) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return false;
    const fields = new Map<string, unknown>(Object.entries(value));
    return (
      [...fields.keys()].every((field) => Object.hasOwn(rules, field)) &&
      Object.entries(rules).every(([field, rule]) => rule(fields.get(field)))
    );
  };

const nonEmpty = textOf(1);
const pin = like(/^\d{4}$/);
const amount = like(/^\d+(\.\d{1,2})?$/);
const flag: Rule = (value) => typeof value === 'boolean';
const latitude = numberFrom(-90, 90);
const longitude = numberFrom(-180, 180);
const nodeKind = oneOf('pudos', 'stations');
const ISO_TIME = /^\d{4}-\d\d-\d\d(T\d\d:\d\d(:\d\d([.,]\d+)?)?(Z|[+-]\d\d:?\d\d)?)?$/;
const dateTime: Rule = (value) =>
  typeof value === 'string' && ISO_TIME.test(value) && !Number.isNaN(Date.parse(value));

const saleLine = recordOf({
  merchantProductId: nonEmpty,
  quantity: wholeFrom(1),
  unitPrice: amount,
  expectedExtraPrice: orAbsent(like(/^\d{1,12}(\.\d{1,2})?$/)),
  saleUnitPrice: orAbsent((value) => like(/^\d{1,10}(\.\d{1,2})?$/)(value) && Number(value) > 0),
  customization: () => true,
} satisfies Rules<PosSaleLine>);

const FIELD_RULES: { readonly [Kind in OfflineKind]: Rules<OfflineActionFields[Kind]> } = {
  SEND_CHAT_DRAFT: {
    draftId: nonEmpty,
    text: like(/\S/),
    context: orNull(recordOf({ id: textOf(0), type: oneOf('ORDER', 'REFUND') })),
    conversationId: orAbsent(textOf(1, 64)),
  },
  MARK_READ: { conversationId: nonEmpty },
  SET_LOCAL_PREFERENCE: {
    key: nonEmpty,
    value: (value) => ['string', 'number', 'boolean'].includes(typeof value),
  },
  HANDOFF_VERIFY: { orderId: nonEmpty, pin, latitude, longitude, offlineCapturedAt: dateTime },
  PICKUP_SCAN: { fulfillmentGroupId: nonEmpty, occurredAt: dateTime },
  TELEMETRY_FLUSH: { throughSeq: wholeFrom(0) },
  PUDO_INTAKE_SCAN: {
    nodeKind,
    nodeId: nonEmpty,
    legId: nonEmpty,
    referenceCode: nonEmpty,
    binCode: orNull(textOf(1, 32)),
    weightKg: orNull((value) => numberFrom(0, 2000)(value) && value !== 0),
    scannedAt: dateTime,
  },
  PUDO_COLLECTION_VERIFY: {
    nodeKind,
    nodeId: nonEmpty,
    orderId: nonEmpty,
    pin,
    latitude: orNull(latitude),
    longitude: orNull(longitude),
    offlineCapturedAt: dateTime,
  },
  POS_SALE: {
    rapid: orAbsent(flag),
    clientRequestId: textOf(1, 64),
    locationId: orNull(nonEmpty),
    items: (value) =>
      Array.isArray(value) && value.length >= 1 && value.length <= 100 && value.every(saleLine),
    paymentMethod: oneOf('CASH', 'BANK'),
    bankReference: orNull(textOf(0, 120)),
    discountAmount: orNull(amount),
    capturedAt: dateTime,
    sessionId: orAbsent(orNull(textOf(1, 64))),
    cashReceived: orAbsent(orNull(amount)),
    discountReason: orAbsent(orNull(textOf(0, 200))),
    customerPhone: orAbsent(orNull(like(/^(\+\d{9,15}|0\d{9})$/))),
    saleMode: orAbsent(oneOf('RETAIL', 'TAKEAWAY', 'DINE_IN')),
    tableLabel: orAbsent(orNull(textOf(0, 40))),
    sendToKitchen: orAbsent(flag),
  },
};

/** Gives an unchangeable copy of an action that may be saved, and refuses any other. */
export function assertQueueable(action: unknown): OfflineAction {
  const { kind, ...fields } = Object(action) as Record<string, unknown>;
  if (!isAllowedKind(kind) || !recordOf(FIELD_RULES[kind])(fields)) {
    throw new OfflineActionNotQueueableError(kind);
  }
  return Object.freeze({ ...(action as OfflineAction) });
}

/** PINs let somebody take a parcel: actions with one are kept sealed, and not for long. */
export const carriesPin = (action: OfflineAction): boolean =>
  'pin' in action && typeof action.pin === 'string';
