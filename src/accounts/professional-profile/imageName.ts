import { __ } from '#src/accounts/professional-portfolio/texts.ts';

export const imageName = (number: number) => __('Image %{number}', { number });
