/*
 * Gives one employee of the second salon a history of weekly completed visits, and a review for
 * each. Ratings and texts go round a fixed list, and so do the price levels of the visits. Each
 * visit is booked first, because the review needs its id.
 */
import { book } from '#sandbox/salons/book.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

const SAID = [
  [5, 'Worth waiting for her week in Prague. The softest blonde I’ve ever had.'],
  [4, 'A lovely shade, though it took longer than planned.'],
  [5, 'She listened, then did something even better than what I’d asked for.'],
  [4, 'Good advice on keeping the color fresh.'],
  [5, 'Krásná barva, děkuji!'],
  [5, ''],
  [4, 'Happy with it. I wish she were here more often.'],
  [5, 'Three months on, it has grown out beautifully.'],
] as const;

/**
 * With fewer clients than this, each of them still gets one visit and there are simply fewer
 * reviews.
 */
const VISITS = 32;

/** The owner of the main salon has been a guest here for a year, and has been rated for it. */
export default {
  tables: ['reviews'],
  salons: ['second'],
  fill(site) {
    const { tables, business, day } = site;
    // In this salon, somebody with an account must work, since nothing below copes without one.
    // The first one found is taken.
    const guest = tables.employeesOf(business.id).find(({ accountId }) => accountId)!;
    // Just the levels of services that she offers, as she is the one booked. At least one is
    // needed for the modulo below.
    const levels = tables.pricingLevels.where(({ serviceId }) => guest.serviceIds.includes(serviceId));
    for (const [index, client] of tables.clientsOf(business.id).slice(-VISITS).entries()) {
      const [rating, text] = SAID[index % SAID.length]!;
      // Index 0 is 63 days ago and index 31 is 63 + 217 = 280 days ago. At one visit a week, the
      // 10:00 starts never meet.
      const date = day(-63 - index * 7);
      const visit = book(site, {
        locationId: guest.locationIds[0]!,
        clientId: client.id,
        date,
        status: 'COMPLETED',
        items: [{ employeeId: guest.id, level: levels[index % levels.length]!, start: '10:00' }],
      });
      tables.reviews.add({
        id: tables.reviews.newId(business.id),
        businessId: business.id,
        appointmentId: visit.id,
        clientId: client.id,
        rating,
        text,
        createdAt: `${date}T18:30:00Z`,
      });
    }
  },
} satisfies Filling;
