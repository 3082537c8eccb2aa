/*
 * Declares no shared editors for this folder and notes beside each remaining request what it does
 * instead.
 */
import type { SharedEditors } from '#journeys/whole/twoWindows.ts';

export default {
  editors: [],
  others: {
    'PATCH /api/alerts/:id/click': 'counts a press',
    Onboarding_saveUserFeedback: 'adds an answer',
    Onboarding_setRatingResponse: 'notes that the question was answered',
    Onboarding_updateEmployeeChecklist: 'ticks one item',
  },
} satisfies SharedEditors;
