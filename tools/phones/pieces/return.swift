        for context in URLContexts {
            if FirebaseApp.app() != nil, Auth.auth().canHandle(context.url) { return }
            if hasFacebook, ApplicationDelegate.shared.application(
                UIApplication.shared, open: context.url, sourceApplication: context.options.sourceApplication,
                annotation: context.options.annotation
            ) { return }
        }
