/*
 * Defines the bulk actions on clients, each with the word that names its modal route and a label
 * that is looked up when called.
 */
import { __ } from '#src/clients/texts.ts';

/** By key, in the order in which they are offered. */
export const CLIENT_BULK_ACTIONS = {
  assign_tags: { word: 'assign-tags', label: () => __('Assign tags') },
  remove_tags: { word: 'remove-tags', label: () => __('Remove tags') },
  block_customers: { word: 'block-clients', label: () => __('Block') },
  unblock_customers: { word: 'unblock-clients', label: () => __('Unblock') },
  clients_delete: { word: 'delete-clients', label: () => __('Delete') },
};

/**
 * Derived from the keys above, so a new entry extends this type too.
 */
export type ClientBulkAction = keyof typeof CLIENT_BULK_ACTIONS;
