import { orm } from '#src/core/store/orm.ts';
import { AppointmentReviewReply, AppointmentReviewSearchResult } from './shared/AppointmentReview.ts';
import { ConsultationFormDefinitions, ConsultationFormRequest } from './shared/ConsultationFormRequest.ts';
import { CLIENT_MODELS } from './shared/clientModels.ts';

orm.register(
  ...CLIENT_MODELS,
  AppointmentReviewSearchResult,
  AppointmentReviewReply,
  ConsultationFormDefinitions,
  ConsultationFormRequest,
);
