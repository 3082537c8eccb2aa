interface Attachable {
  id: string;
  servicesIds?: readonly (string | number)[] | null;
  allServicesIncluded?: boolean | null;
}

/** A choice made for this service goes before the form's own list of services. */
export const filterServiceForms = <Form extends Attachable>(
  forms: readonly Form[],
  attachments: readonly { id: string; detached: boolean }[],
  serviceId: string | undefined,
) =>
  forms.filter((form) => {
    const choice = attachments.find(({ id }) => id === form.id);
    return choice
      ? !choice.detached
      : form.allServicesIncluded || form.servicesIds?.some((id) => String(id) === serviceId);
  });
