/*
 * Repeats the caller's fields for each receptionist in the setup form. The agents come from the
 * form's current values, and each is handed to the render function with its path, which names its
 * place in those values. Several agents get a card each, labelled with the location's name; a
 * single one is drawn plain.
 */
import type { ReactNode } from 'react';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { type AgentPath, type AgentValues, agentsOf, type SetupValues } from './setupValues.ts';

const Fields = FormBinding.of<SetupValues>();

const list = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });
const block = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250', padding: '250' });

/** The same fields for each receptionist that is being made. One alone needs no frame. */
export function AgentForms({ children }: { children: (agent: AgentValues, path: AgentPath) => ReactNode }) {
  // Reads the surrounding form, so this has to be rendered inside its binding.
  const { values } = Fields.useFormContext();
  // The path serves as React key and as the start of the heading's id, so it must differ between
  // agents.
  const agents = agentsOf(values);
  return (
    <div className={list}>
      {agents.map(({ agent, path }) =>
        agents.length > 1 ? (
          <Card key={path}>
            <fieldset aria-labelledby={`${path}-place`} className={block}>
              <Text as="h2" id={`${path}-place`} font="header-xs-semibold">
                {agent.location?.name}
              </Text>
              {children(agent, path)}
            </fieldset>
          </Card>
        ) : (
          <div key={path} className={list}>
            {children(agent, path)}
          </div>
        ),
      )}
    </div>
  );
}
