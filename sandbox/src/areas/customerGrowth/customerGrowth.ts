/*
 * Serves the desk that shows how many customers each ward gained over a chosen period. No growth
 * is stored: each request derives the figures of a ward from its name and the number of days, so
 * the same period gives the same counts again. The handler checks the module and the dates,
 * narrows the wards to the area of the person, has them counted, and then derives totals and
 * averages from those same rows. The two below-average flags come last, as they need the averages
 * of all wards shown.
 */
import type {
  CustomerGrowthDesk,
  CustomerGrowthWard,
} from '../../../../operations-app/api/customerGrowth/customerGrowth';
import { DAY_MS } from '../../ago';
import type { Area } from '../../area';
import { WARD_MANAGERS } from '../../data/partnerWards';
import { CITIES, type CityId, wardsOf } from '../../data/places';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { inAreaOf } from '../../world/orders';

const BASKET = 27_500;
const WARDS = (Object.keys(CITIES) as CityId[]).flatMap(wardsOf);

/** Each ward wins customers at a pace of its own. */
const paceOf = (name: string): number => 1 + ((name.length * 7 + name.charCodeAt(1)) % 9);

/**
 * A ward before it can be compared: the two flags left out here need the averages, which exist
 * only once all wards are counted.
 */
type Counted = Omit<
  CustomerGrowthWard,
  'belowAverageNewCustomers' | 'belowAverageOrderingCustomers'
>;

/**
 * The pace lies between 1 and 9. With a pace of 4 and 30 days, a ward has 48 new customers, 120
 * orders, 568 customers in all and a spending of "3300000.00". Ordering customers are 84 here;
 * from 136 days on they stay at 95 times the pace, however long the period is.
 */
function countedIn({ id, name, cityId }: (typeof WARDS)[number], days: number): Counted {
  const pace = paceOf(name);
  const newCustomers = Math.round(pace * days * 0.4);
  const orders = pace * days;
  return {
    wardId: id,
    name,
    cityName: CITIES[cityId].name,
    customers: pace * 130 + newCustomers,
    newCustomers,
    orderingCustomers: Math.round(Math.min(orders * 0.7, pace * 95)),
    orders,
    spending: `${orders * BASKET}.00`,
    wardManagers: WARD_MANAGERS.filter(({ wards }) => wards.includes(id)).map((manager) => ({
      operatorId: manager.operatorId,
      name: manager.name,
      customersInvitedInPeriod: Math.round(newCustomers / 3),
      customersInvited: pace * 21,
    })),
  };
}

/** How many customers the wards of a worker win. */
export const customerGrowth: Area = (app) => {
  app.get('/operations/customer-growth', (c) => {
    const { person } = c.var;
    moduleHoldersOnly(person, 'CUSTOMER_GROWTH');
    const { from = '', to = '' } = c.req.query();
    const begins = Date.parse(`${from}T00:00:00+03:00`);
    // Both days count, hence the added one: 1 June to 30 June lies 29 days apart and gives 30.
    const days = (Date.parse(`${to}T00:00:00+03:00`) - begins) / DAY_MS + 1;
    // A missing or malformed date makes days NaN, and every comparison with NaN is false. Testing
    // with "days < 1" would let it through.
    if (!(days >= 1)) return refuse(400, 'Name the first and the last day.');
    const wards = WARDS.filter(inAreaOf(person)).map((ward) => countedIn(ward, days));
    const sum = (of: (ward: Counted) => number) =>
      wards.reduce((total, ward) => total + of(ward), 0);
    // Rounded to one decimal, so 32 customers in 3 wards give 10.7. The divisor is at least 1, so
    // a person without wards gets 0 and not NaN.
    const average = (of: (ward: Counted) => number) =>
      Math.round((sum(of) / Math.max(1, wards.length)) * 10) / 10;
    const won = average(({ newCustomers }) => newCustomers);
    const ordering = average(({ orderingCustomers }) => orderingCustomers);
    return c.json<CustomerGrowthDesk>({
      role:
        person.profile.title === 'CUSTOMER_GROWTH_OFFICER' ? (person.profile.role ?? null) : null,
      asOf: new Date().toISOString(),
      period: { from: new Date(begins).toISOString() },
      totals: {
        wards: wards.length,
        customers: sum(({ customers }) => customers),
        newCustomers: sum(({ newCustomers }) => newCustomers),
        orderingCustomers: sum(({ orderingCustomers }) => orderingCustomers),
        orders: sum(({ orders }) => orders),
        spending: String(sum(({ spending }) => Number(spending))),
        averageNewCustomersPerWard: won,
        averageOrderingCustomersPerWard: ordering,
      },
      wards: wards.map((ward) => ({
        ...ward,
        belowAverageNewCustomers: ward.newCustomers < won,
        belowAverageOrderingCustomers: ward.orderingCustomers < ordering,
      })),
    });
  });
};
