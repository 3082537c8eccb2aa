/*
 * Checks the pure rules by which receptionists are matched to locations and numbers, given a
 * default name, have digits grouped for speech and are found to loop. The greeting cases run
 * through two modules: `greetingVariables` builds the set, and `fillVariablePreviews` puts its
 * previews into the text.
 */
import { expect, test } from 'vitest';
import { fillVariablePreviews } from '#src/shared-ui/rich-text/textVariables.ts';
import {
  detectEscalationLoop,
  getDefaultAgentName,
  getLocationAgentAssignments,
  groupPhoneDigits,
} from './agentRules.ts';
import { greetingVariables } from './greetingVariables.ts';

const number = { phoneNumberE164: '+442079460701', phoneNumberFriendly: '+44 20 7946 0701' };
const agent = { id: '1', agentType: 'RECEPTIONIST', locationId: '7', phoneNumber: number };

test('who answers at which location, and by which number', () => {
  // Agent 2 has a location but no number, so it appears in the first list alone. Agent 3 has no
  // location and agent 4 another type, so both drop out of both lists.
  const agents = [
    agent,
    { ...agent, id: '2', locationId: '8', phoneNumber: null },
    { ...agent, id: '3', locationId: null },
    { ...agent, id: '4', agentType: 'OTHER' },
  ];
  // An empty list of locations counts as loaded. Its contents aren't compared with the agents'
  // locations.
  expect(getLocationAgentAssignments(agents, [])).toEqual({
    locationAgents: [
      { agentId: '1', locationId: '7' },
      { agentId: '2', locationId: '8' },
    ],
    locationPhoneAssignments: [
      { locationId: '7', phoneNumber: '+442079460701', phoneNumberFriendly: '+44 20 7946 0701' },
    ],
  });
  // `undefined` stands for locations that haven't loaded: even an agent with a location is held
  // back.
  expect(getLocationAgentAssignments(agents, undefined).locationAgents).toEqual([]);
});

test('a voice brings a name', () => {
  const male = [{ externalVoiceId: 'voice-ben' }];
  expect(['voice-ben', 'voice-ines', null].map((voice) => getDefaultAgentName(voice, male))).toEqual([
    'Ben',
    'Jenny',
    'Jenny',
  ]);
});

// Asterisks, line breaks and double blanks around a variable survive. A name of mere blanks gives
// the general preview, and an unknown variable stays as written, hyphens included.
test.each([
  ['Hello *-clientFirstName-*,\n\nI am  -agentName-', 'Maeve', 'Hello *Jane*,\n\nI am  Maeve'],
  ['I am -agentName-', '  ', 'I am DI Vezavoriz'],
  ['Ask for -somebody-', undefined, 'Ask for -somebody-'],
])('the greeting "%s" by "%s"', (text, name, preview) =>
  expect(fillVariablePreviews(text, greetingVariables(name))).toBe(preview),
);

// Groups of three, four and the rest. A group without digits is dropped, so "442" gets no trailing
// blank.
test.each([
  ['+442', '442'],
  ['+4420794', '442 0794'],
  ['44207946', '442 0794 6'],
  ['+442079460701', '442 0794 60701'],
])('%s is read as %s', (number, groups) => expect(groupPhoneDigits(number)).toBe(groups));

test('the last loop counts, and only with a number', () => {
  const loop = (escalationLoopDetectedAt: string | null, escalationPhoneNumberFriendly: string | null) => ({
    escalationLoopDetectedAt,
    escalationPhoneNumberFriendly,
  });
  const [older, newer] = [loop('2026-03-18T10:00:00Z', '1'), loop('2026-03-19T10:00:00Z', '2')];
  expect(detectEscalationLoop([older, newer])).toEqual({ hasLoop: true, transferNumber: '2' });
  // The reverse order gives the same answer, so the time decides and not the place in the list.
  expect(detectEscalationLoop([newer, older])).toEqual({ hasLoop: true, transferNumber: '2' });
  // One agent has a time without a number, the other a number without a time. The halves of two
  // agents don't make one loop.
  expect(detectEscalationLoop([loop('2026-03-19T10:00:00Z', ''), loop(null, '1')])).toEqual({
    hasLoop: false,
  });
  expect(detectEscalationLoop(undefined)).toEqual({ hasLoop: false });
});
