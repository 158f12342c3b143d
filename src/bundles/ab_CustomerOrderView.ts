/*
 * Puts the prefab of the customer order view in its own bundle.
 */
import { defineBundle } from '@/engine';
import CustomerOrderView from '@/game/shop/customers/CustomerOrderView.prefab';

export default defineBundle({ CustomerOrderView });
