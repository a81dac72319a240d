/*
 * Gives a screen's test one answering function for each endpoint of the app, all backed by the
 * same in-memory shop, whose own members are returned beside them.
 */
import { topics } from '../../../shop/topics';
import { type EndpointKey, endpoints } from '../../services/api/endpoints';
import { openShopInMemory } from '../../services/testing/openShopInMemory';
import type { openShopWith } from '../../services/testing/openShopWith';

export type ShopAnswers = Parameters<typeof openShopWith>[0];

/** For tests of screens: the local shop, with its own `answers` for `renderScreen`. */
export function openLocalShop(asker?: { customerId: number; roleId: number }) {
  const shop = openShopInMemory(topics, asker);
  const answers: ShopAnswers = {};
  for (const key of Object.keys(endpoints) as EndpointKey[]) {
    answers[key] = async ({ method, url, body }) => {
      const { data, error } = await shop.answer(method, url, body);
      // Thrown as the shop gave it, so that a caller gets either plain data or a rejection.
      if (error) throw error;
      return data;
    };
  }
  return { ...shop, answers };
}
