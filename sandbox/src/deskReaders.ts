import type { Hono } from 'hono';
import { type OperationsModule, PARTNER_MODULES } from '../../operations-app/api/vocabulary';
import type { Asking } from './area';
import { moduleHoldersOnly } from './moduleHoldersOnly';

/** Desks that lead to orders and to their deliveries on the map. */
const TRADE: OperationsModule[] = ['ORDERS', 'DISPATCH', 'DISPUTES', 'SUPPORT', 'RISK', 'FINANCE'];

/** Who may read what a desk opens with, where the desk's own area lets everybody. */
const READERS: Record<string, readonly OperationsModule[]> = {
  '/operations/fulfilment-desk': ['ORDERS'],
  '/operations/order-desk': TRADE,
  '/operations/orders': TRADE,
  '/operations/network/live-map': [...TRADE, ...PARTNER_MODULES, 'COMMAND_CENTER'],
  '/operations/logistics/action-queue': TRADE,
  '/operations/network/multi-leg-orders': ['DISPATCH'],
  '/operations/applications': [...PARTNER_MODULES, 'WORKERS'],
  '/operations/leads': PARTNER_MODULES,
  '/operations/launch-interest': PARTNER_MODULES,
  '/operations/partner-chats': [...PARTNER_MODULES, 'WARD_DESK'],
  '/operations/catalogue': ['POLICIES', 'MERCHANT_PARTNERS', 'MOTORS', 'PROPERTY'],
  '/operations/address-reviews': ['RISK', 'GEOGRAPHY'],
  '/operations/field-mapping': ['RISK', 'GEOGRAPHY'],
  '/operations/policy/commission/rates': ['POLICIES'],
};

/** Refuses whoever holds none of a desk's modules. */
export function deskReaders(app: Hono<Asking>): void {
  for (const [path, modules] of Object.entries(READERS)) {
    app.get(path, async (c, next) => {
      moduleHoldersOnly(c.var.person, ...modules);
      await next();
    });
  }
}
