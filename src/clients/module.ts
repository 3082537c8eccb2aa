import { orm } from '#src/core/store/orm.ts';
import { AppointmentReviewSearchResult } from './shared/AppointmentReview.ts';
import { ConsultationFormDefinitions, ConsultationFormRequest } from './shared/ConsultationFormRequest.ts';
import { CustomerV2 } from './shared/CustomerV2.ts';

orm.register(CustomerV2, AppointmentReviewSearchResult, ConsultationFormDefinitions, ConsultationFormRequest);
